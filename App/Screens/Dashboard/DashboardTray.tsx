import { memo, use, useCallback, useEffect, useMemo, useRef } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { trayTagging } from '../../Analytics/trayTagging';
import { ActionButton } from '../../Components/Controls/ActionButton';
import type { UserWithoutTokens } from '../../Customer/appUser';
import { checkSingleSubscriber } from '../../Customer/identityHierarchyHelper';
import {
  createPlaceholderTray,
  getCustomerTray,
  type SubTray,
  type SubTrayItem,
  type TrayData,
  type TrayGroup,
} from '../../Customer/trayContent';
import { trayTexts } from '../../Localisation/trayTexts';
import { setBackPressed, setOverlayShown } from '../../Navigation/overlayFlags';
import { useAppSelector } from '../../Store/hooks';
import { shareStructure } from '../../Store/tools/structuralSharing';
import { AssociateService } from './AssociateService';
import { IdentitySelectorButton } from './IdentitySelectorButton';
import { loadDashboard } from './loadDashboard';
import { handleTrayCardPress, type OpenTarget, openIdentitySelector } from './pressHandlers';
import { type TrayHandle, TrayHoc } from './Tray/TrayHoc';

interface Props {
  user: UserWithoutTokens;
  openTarget: OpenTarget;
  /** Whether a sheet is open at the bottom of the screen. The tray then slides out of view. */
  isHidden: boolean;
}

const CARDS = { AssociateService, IdentitySelector: IdentitySelectorButton };

function openTab({ title }: TrayGroup, open: () => void) {
  trayTagging.onTrayItemClick(title);
  open();
}

export const DashboardTray = memo(function DashboardTray({ user, openTarget, isHidden }: Props) {
  const { data, isMissing } = useTray(user);
  const tray = useRef<TrayHandle>(null);
  /** `trayVisible` may belong to the tray of another view. */
  const isOpen = useRef(false);
  const handleToggle = useCallback((isNowOpen: boolean) => {
    isOpen.current = isNowOpen;
    setOverlayShown('trayVisible', isNowOpen);
  }, []);
  const isIdentitySelectorOpen = useAppSelector(({ identity }) => identity.isSelectorShown || identity.hasFailed);

  const hasTray = data !== undefined;
  useEffect(() => {
    if (hasTray) return () => void (isOpen.current && handleToggle(false));
  }, [hasTray, handleToggle]);
  const isCovered = use(IsCoveredContext); // a link can open another screen above the open tray
  const shouldClose = useAppSelector(({ dashboard }) => dashboard.trayVisible && (dashboard.backPressed || isCovered));
  useEffect(() => {
    if (!shouldClose || !isOpen.current) return;
    setBackPressed(false);
    tray.current?.toggleModal();
  }, [shouldClose]);

  // The callbacks are stable, so that `TrayHoc` doesn't re-render whenever this component does.
  const handleCardPress = useCallback((item: SubTrayItem) => handleTrayCardPress(item, openTarget), [openTarget]);
  const openAssistant = useCallback(() => {
    trayTagging.onKiruImageClick();
    openTarget({ questions: {} });
  }, [openTarget]);
  const { contactRoles = [] } = user;
  const canChoose = !user.isSeamless && contactRoles.length > 0 && !checkSingleSubscriber(contactRoles);
  const renderFooter = useCallback(
    ({ subTrayTitle }: SubTray) =>
      canChoose &&
      subTrayTitle === trayTexts.services && (
        <ActionButton
          type="default"
          localized
          screen="IDENTITY_SELECTOR"
          textKey="select"
          testID="IDS-button"
          marginTop={0}
          onPress={() => {
            openIdentitySelector();
            tray.current?.toggleModal();
          }}
        />
      ),
    [canChoose],
  );

  if (!data) return null;
  return (
    <TrayHoc
      ref={tray}
      data={data}
      componentList={CARDS}
      dropTray={isHidden || isIdentitySelectorOpen}
      toggleModal={handleToggle}
      onPressTrayItem={openTab}
      onPressSubTrayItems={handleCardPress}
      onPressKiru={openAssistant}
      renderSubTrayFooter={renderFooter}
      isLoadingError={isMissing}
      onTryAgainPress={loadDashboard}
    />
  );
});

/** `data` is undefined until the tray's configuration has loaded or failed to load. */
function useTray(user: UserWithoutTokens) {
  const config = useAppSelector(({ dashboard }) => dashboard.trayConfig);
  const hasFailed = useAppSelector(({ dashboard }) => dashboard.trayError);
  const isTrayLoading = useAppSelector(({ dashboard }) => dashboard.trayLoading);
  const selectedEntity = useAppSelector(({ auth }) => auth.selectedEntity);
  const subscribers = useAppSelector(({ auth }) => auth.subscribers);
  const previousSubscribers = useAppSelector(({ auth }) => auth.previousSubscribers);
  const identityHierarchy = useAppSelector(({ identity }) => identity.identityHierarchy);
  const previousData = useRef<TrayData>(undefined);
  const data = useMemo(() => {
    const lines = { selectedEntity, subscribers, previousSubscribers, identityHierarchy };
    previousData.current = config
      ? shareStructure(previousData.current, getCustomerTray(config, user, lines))
      : undefined;
    return previousData.current;
  }, [config, user, selectedEntity, subscribers, previousSubscribers, identityHierarchy]);
  const isMissing = !data && Boolean(config || hasFailed);
  return { data: data ?? (isMissing ? createPlaceholderTray(isTrayLoading, user) : undefined), isMissing };
}
