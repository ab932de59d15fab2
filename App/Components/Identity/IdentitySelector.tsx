import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';
import { withPageTracker } from '../../Analytics/pageTracker';
import { needsLine } from '../../Customer/kinds';
import { setOverlayShown } from '../../Navigation/overlayFlags';
import { useAppSelector } from '../../Store/hooks';
import { IdentityActions } from '../../Store/identity';
import { store } from '../../Store/store';
import { LoadingOverlay } from '../Notices/LoadingOverlay';
import { useIsTopmostSelector } from './useIsTopmostSelector';

const IdentitySheet = lazyComponent(
  () => import('./IdentitySheet').then((file) => file.IdentitySheet),
  () => null,
);

interface Props {
  /** For selecting the number that moves to the Flex plan, which must be prepaid. */
  isQuoFlex?: boolean;
  /** Shows an error in place of the open selector if a selection fails. By default, the selector's list shows it. */
  hasErrorOverlay?: boolean;
  onOpenIDS?: () => void;
  onCloseIDS?: () => void;
}

/**
 * Lets users with a password select the line that the whole app acts for. Each screen that offers this contains a
 * selector; `IdentityActions.showSelector()` opens the one on the topmost screen.
 *
 * Covers the screen while the selected line is being loaded, because the screen still acts for the previous one.
 */
export const IdentitySelector = withPageTracker(function IdentitySelector({
  isQuoFlex = false,
  hasErrorOverlay = false,
  onOpenIDS,
  onCloseIDS,
}: Props) {
  const isTopmost = useIsTopmostSelector();
  const isRequested = useAppSelector(({ identity }) => identity.isSelectorShown) && isTopmost;
  const isErrorRequested =
    useAppSelector(({ identity }) => identity.hasFailed) && isTopmost && (hasErrorOverlay || !isRequested);
  // The selector and the error can appear without a tap, so they wait until other sheets and the tray are closed.
  const isTrayOpen = useAppSelector(({ dashboard }) => dashboard.trayVisible);
  const isCovered = useIsLayerOpen() || isTrayOpen;
  const [canAppear, setCanAppear] = useState(false);
  const shouldAppear = isRequested || isErrorRequested;
  if (shouldAppear ? !canAppear && !isCovered : canAppear) setCanAppear(shouldAppear);
  const isOpen = isRequested && canAppear;
  const hasFailed = isErrorRequested && canAppear;

  const handleOpen = useEffectEvent(() => onOpenIDS?.());
  const handleClose = useEffectEvent(() => onCloseIDS?.());
  useEffect(() => {
    if (!isOpen) return;
    handleOpen();
    return () => handleClose();
  }, [isOpen]);

  const isShown = isOpen && !hasFailed;
  useEffect(() => {
    if (!isShown) return;
    setOverlayShown('IDSVisible', true);
    return () => setOverlayShown('IDSVisible', false);
  }, [isShown]);

  // Without a line, the selector can only be closed on the Flex page. The dashboard would then be empty.
  useEffect(() => {
    if (!isQuoFlex) return;
    return () => {
      const { user, isLoggedIn } = store.getState().auth;
      if (isLoggedIn && user && needsLine(user)) store.dispatch(IdentityActions.showSelector());
    };
  }, [isQuoFlex]);

  const isVisible = isOpen || hasFailed;
  const [wasVisible, setWasVisible] = useState(false);
  if (isVisible && !wasVisible) setWasVisible(true);
  const isSwitching = useAppSelector(({ auth }) => auth.isSwitchingLine);
  return (
    <>
      {isSwitching && !isVisible && (
        <AnimationView run start={300} duration={200} effect="opacity" style={StyleSheet.absoluteFill}>
          <LoadingOverlay />
        </AnimationView>
      )}
      {wasVisible && <IdentitySheet isVisible={isVisible} hasFailed={hasFailed} isQuoFlex={isQuoFlex} />}
    </>
  );
}, 'IdentitySelector');
