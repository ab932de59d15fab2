import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { findSelection } from '../../Customer/subscriberService';
import { appStrings } from '../../Localisation/appStrings';
import { setBackPressed } from '../../Navigation/overlayFlags';
import { useAppSelector } from '../../Store/hooks';
import { IdentityActions } from '../../Store/identity';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { useLogoutQuestion } from '../LogOut/useLogoutQuestion';
import { WhiteSheet } from '../Sheets/WhiteSheet';
import { IdentityDropdowns } from './IdentityDropdowns';
import { IdentityList } from './IdentityList';
import { IdentitySelectorErrorOveraly } from './IdentitySelectorErrorOveraly';
import { IdentitySubscribers } from './IdentitySubscribers';
import { useIdentityWalk } from './useIdentityWalk';

interface Props {
  isVisible: boolean;
  hasFailed: boolean;
  isQuoFlex: boolean;
}

/** The way from the entities that the user holds a role on down to a line. It stays where it was while it is hidden. */
export function IdentitySheet({ isVisible, hasFailed, isQuoFlex }: Props) {
  const walk = useIdentityWalk();
  const webUser = useAppSelector(({ auth }) => auth.user?.webUser);
  const selection = useAppSelector(({ auth }) => findSelection(auth.selectedEntity, auth.user?.webUser.username));
  const lines = useAppSelector(({ auth }) => auth.subscribers);
  const isLoading = useAppSelector(({ auth }) => auth.loading);
  const isRefused = useAppSelector(({ auth }) => Boolean(auth.subscribersError || auth.error));
  const entities = useAppSelector(({ identity }) => identity.identityHierarchy);
  const levels = useAppSelector(({ identity }) => identity.dropdownsSelectedLevels);

  const [isLeaving, setLeaving] = useState(false);
  const question = useLogoutQuestion({
    username: [webUser?.given_name, webUser?.family_name].filter(Boolean).join(' '),
    onClose: () => setLeaving(false),
  });

  /** Who acts for nobody yet can only choose or log out. */
  const close = () => {
    if (hasFailed) return; // its button is the only way on
    if (selection) store.dispatch(IdentityActions.leaveSelector());
    else setLeaving(true);
  };
  const isBackPressed = useAppSelector(({ dashboard }) => dashboard.IDSVisible && dashboard.backPressed);
  useEffect(() => {
    if (!isBackPressed) return;
    setBackPressed(false);
    close();
  });

  const ways = { onBack: walk.goBack, onClose: close };
  const contents: Record<typeof walk.level, ReactNode> = {
    explicit: (
      <IdentityList
        explicitItems={entities ?? []}
        chosen={selection?.entityId}
        isQuoFlex={isQuoFlex}
        onChoose={(entity) => {
          if (isQuoFlex) store.dispatch(QuoFlexActions.saveSelectedSubscriberFlex(entity));
          walk.chooseEntity(entity);
        }}
      />
    ),
    implicit: (
      <IdentityDropdowns
        {...ways}
        explicit={walk.way[0]}
        levels={levels ?? []}
        canContinue={walk.canContinue}
        onDropDownSelected={walk.chooseBelow}
        onSubscriberNavigation={walk.continue}
      />
    ),
    subscribers: (
      <IdentitySubscribers
        {...ways}
        MSISDNData={lines}
        loading={isLoading}
        hasFailed={isRefused}
        selection={selection}
        retryFn={walk.retry}
        onSubscriberSelection={walk.chooseLine}
      />
    ),
  };

  const { children: askToLeave, ...leaving } = question;
  const failed = { title: appStrings.IDENTITY_SELECTOR.errorTitle, hiddenHeader: true, minHeight: '60%' } as const;
  const isCovered = hasFailed || isLeaving;
  return (
    <WhiteSheet
      title={appStrings.IDENTITY_SELECTOR.select}
      hiddenHeader={walk.level !== 'explicit' && !isLeaving}
      minHeight="80%"
      maxHeight="80%"
      keepsHeight
      onClose={close}
      onDismiss={() => {}} // only its controls and the back key close it
      {...(hasFailed ? failed : isLeaving && leaving)}
      isModalVisible={isVisible}
      onHide={() => {
        walk.begin();
        setLeaving(false);
      }}
    >
      <View style={isCovered ? styles.covered : styles.fill}>{contents[walk.level]}</View>
      {hasFailed && <IdentitySelectorErrorOveraly buttonPress={() => store.dispatch(IdentityActions.showSelector())} />}
      {isLeaving && !hasFailed && <ScrollView contentContainerStyle={styles.question}>{askToLeave}</ScrollView>}
    </WhiteSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  covered: { display: 'none' }, // it comes back as it was
  question: { padding: 20, paddingTop: 0 },
});
