import { useEffect, useEffectEvent, useState } from 'react';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';
import { withPageTracker } from '../../Analytics/pageTracker';
import { setOverlayShown } from '../../Navigation/overlayFlags';
import { useAppSelector } from '../../Store/hooks';
import { lazyComponent } from '../Frame/lazyComponent';
import { useIsTopmostSelector } from './useIsTopmostSelector';

const IdentitySheet = lazyComponent(
  () => import('./IdentitySheet').then((file) => file.IdentitySheet),
  () => null,
);

interface Props {
  /** Chooses the number that moves to the Flex plan: only a prepaid one can. */
  isQuoFlex?: boolean;
  /** Lines that can't be had are told in the selector's place; on other screens its list says so. */
  hasErrorOverlay?: boolean;
  onOpenIDS?: () => void;
  onCloseIDS?: () => void;
}

/**
 * Where a customer with a password chooses the line that the whole app acts for. Each screen that offers the choice
 * holds it; `IdentityActions.showSelector()` opens that of the topmost one.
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
  // Both may come by themselves: what else is open stays until its customer is done with it.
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

  const isVisible = isOpen || hasFailed;
  const [wasVisible, setWasVisible] = useState(false);
  if (isVisible && !wasVisible) setWasVisible(true);
  return wasVisible && <IdentitySheet isVisible={isVisible} hasFailed={hasFailed} isQuoFlex={isQuoFlex} />;
}, 'IdentitySelector');
