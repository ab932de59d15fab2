// Used only by the operator's other apps.
import { useEffect, useState } from 'react';
import { StatusBar } from 'react-native';
import { Layer } from '../Layer';
import { getProperOverlayType, type OverlayProps } from './layouts';
import { type OverlayType, OverlayTypes } from './OverlayTypes';

export { OverlayTypes };

interface Props extends OverlayProps {
  type?: OverlayType;
  isVisible: boolean;
}

export function OverlayModal({ type, isVisible, ...rest }: Props) {
  const Layout = getProperOverlayType(type);
  // The status bar must be hidden before the modal opens.
  const [isShown, setShown] = useState(isVisible);
  useEffect(() => {
    if (!isVisible) return setShown(false);
    const timer = setTimeout(() => setShown(true), 0);
    return () => clearTimeout(timer);
  }, [isVisible]);

  return (
    <>
      {isVisible && <StatusBar hidden />}
      <Layer isVisible={isShown} onRequestClose={rest.onClosePress}>
        <Layout {...rest} />
      </Layer>
    </>
  );
}
