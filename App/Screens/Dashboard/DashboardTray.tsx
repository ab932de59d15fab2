import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { trayTagging } from '../../Analytics/trayTagging';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IdentitySelectorButton } from '../../Components/Identity/IdentitySelectorButton';
import { LoadingOverlay } from '../../Components/Notices/LoadingOverlay';
import { AssociateService } from '../../Components/Tiles/AssociateService';
import { type TrayHandle, TrayHoc } from '../../Components/Tray/TrayHoc';
import type { AppUser } from '../../Customer/appUser';
import { checkSingleSubscriber } from '../../Customer/identityHierarchyHelper';
import { createPlaceholderTray, getCustomerTray, type SubTray, type SubTrayItem } from '../../Customer/trayContent';
import { trayTexts } from '../../Localisation/trayTexts';
import { setBackPressed, setOverlayShown } from '../../Navigation/overlayFlags';
import { useAppSelector } from '../../Store/hooks';
import { loadDashboard } from './loadDashboard';
import { askForIdentity, isLine, type Open, pressTrayCard } from './pressHandlers';

interface Props {
  user: AppUser;
  open: Open;
  /** A sheet is open in whose place the tray would lie: it sinks out of sight. */
  isAway: boolean;
}

const CARDS = { AssociateService, IdentitySelector: IdentitySelectorButton };

export function DashboardTray({ user, open, isAway }: Props) {
  const { data, isMissing } = useTray(user);
  const tray = useRef<TrayHandle>(null);
  const isChoosing = useAppSelector(({ identity }) => identity.isSelectorShown || identity.hasFailed);

  const isThere = data !== undefined;
  useEffect(() => {
    if (isThere) return () => setOverlayShown('trayVisible', false);
  }, [isThere]);
  const isBackPressed = useAppSelector(({ dashboard }) => dashboard.trayVisible && dashboard.backPressed);
  useEffect(() => {
    if (!isBackPressed) return;
    setBackPressed(false);
    tray.current?.toggleModal();
  }, [isBackPressed]);

  const isSigningIn = useAppSelector(({ auth }) => auth.loading);
  const [isChangingLine, setChangingLine] = useState(false);
  if (isChangingLine && !isSigningIn) setChangingLine(false);

  const press = (item: SubTrayItem) => {
    pressTrayCard(item, open);
    if (isLine(item)) setChangingLine(true);
  };
  const { contactRoles = [] } = user;
  const canChoose = !user.isSeamless && contactRoles.length > 0 && !checkSingleSubscriber(contactRoles);
  const footerOf = ({ subTrayTitle }: SubTray) =>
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
          askForIdentity();
          tray.current?.toggleModal();
        }}
      />
    );

  if (!data) return null;
  return (
    <>
      <TrayHoc
        ref={tray}
        data={data}
        componentList={CARDS}
        dropTray={isAway || isChoosing}
        toggleModal={(isOpen) => setOverlayShown('trayVisible', isOpen)}
        onPressTrayItem={({ title }, openGroup) => {
          trayTagging.onTrayItemClick(title);
          openGroup();
        }}
        onPressSubTrayItems={press}
        onPressKiru={() => {
          trayTagging.onKiruImageClick();
          open({ questions: {} });
        }}
        renderSubTrayFooter={footerOf}
        isLoadingError={isMissing}
        onTryAgainPress={loadDashboard}
      />
      {isChangingLine && (
        <AnimationView run start={300} duration={200} effect="opacity" style={StyleSheet.absoluteFill}>
          <LoadingOverlay />
        </AnimationView>
      )}
    </>
  );
}

/** Nothing until its file is there, or couldn't be had. */
function useTray(user: AppUser) {
  const file = useAppSelector(({ dashboard }) => dashboard.trayConfig);
  const hasFailed = useAppSelector(({ dashboard }) => dashboard.trayError);
  const isAsked = useAppSelector(({ dashboard }) => dashboard.trayLoading);
  const selectedEntity = useAppSelector(({ auth }) => auth.selectedEntity);
  const subscribers = useAppSelector(({ auth }) => auth.subscribers);
  const previousSubscribers = useAppSelector(({ auth }) => auth.previousSubscribers);
  const identityHierarchy = useAppSelector(({ identity }) => identity.identityHierarchy);
  const data = useMemo(
    () =>
      file
        ? getCustomerTray(file, user, { selectedEntity, subscribers, previousSubscribers, identityHierarchy })
        : undefined,
    [file, user, selectedEntity, subscribers, previousSubscribers, identityHierarchy],
  );
  const isMissing = !data && Boolean(file || hasFailed);
  return { data: data ?? (isMissing ? createPlaceholderTray(isAsked, user) : undefined), isMissing };
}
