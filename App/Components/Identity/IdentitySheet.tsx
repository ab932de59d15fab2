import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { needsLine } from '../../Customer/kinds';
import { findSelection, hasMissingLines } from '../../Customer/subscriberService';
import { appStrings } from '../../Localisation/appStrings';
import { setBackPressed } from '../../Navigation/overlayFlags';
import { useAppSelector } from '../../Store/hooks';
import { IdentityActions } from '../../Store/identity';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { useLogoutSheetProps } from '../LogOut/useLogoutSheetProps';
import { WhiteSheet } from '../Sheets/WhiteSheet';
import { IdentityDropdowns } from './IdentityDropdowns';
import { IdentityList, LoadError, LoadingRows } from './IdentityList';
import { IdentitySelectorErrorOveraly } from './IdentitySelectorErrorOveraly';
import { IdentitySubscribers } from './IdentitySubscribers';
import { useIdentityPicker } from './useIdentityPicker';

const showSelector = () => store.dispatch(IdentityActions.showSelector());

interface Props {
  isVisible: boolean;
  hasFailed: boolean;
  isQuoFlex: boolean;
}

/** Lets the user select a line, starting with the entities on which they have a role. */
export function IdentitySheet({ isVisible, hasFailed, isQuoFlex }: Props) {
  const picker = useIdentityPicker();
  const webUser = useAppSelector(({ auth }) => auth.user?.webUser);
  const selection = useAppSelector(({ auth }) => findSelection(auth.selectedEntity, auth.user?.webUser.username));
  const lines = useAppSelector(({ identity }) => identity.subscribers);
  const isLoading = useAppSelector(({ auth, identity }) => identity.loading || auth.loading || auth.isSwitchingLine);
  const hasLineError = useAppSelector(({ identity }) => identity.subscribersError);
  const entities = useAppSelector(({ identity }) => identity.identityHierarchy);
  const areLinesMissing = useAppSelector(({ auth }) => hasMissingLines(auth.user));
  const isLineNeeded = useAppSelector(({ auth }) => auth.user !== null && needsLine(auth.user));
  const levels = useAppSelector(({ identity }) => identity.dropdownsSelectedLevels);

  const [isConfirmingLogout, setConfirmingLogout] = useState(false);
  const logoutSheetProps = useLogoutSheetProps({
    username: [webUser?.given_name, webUser?.family_name].filter(Boolean).join(' '),
    onClose: () => setConfirmingLogout(false),
  });

  /** Customers who haven't selected a line yet can only do so or log out. Without one, they can still order a Flex plan. */
  const close = () => {
    if (hasFailed) return; // the error's button is the only way to continue
    if (selection) store.dispatch(IdentityActions.leaveSelector());
    else if (entities?.length || areLinesMissing || (isLineNeeded && !isQuoFlex)) setConfirmingLogout(true);
    else store.dispatch(IdentityActions.hideSelector());
  };
  const isBackPressed = useAppSelector(({ dashboard }) => dashboard.IDSVisible && dashboard.backPressed);
  useEffect(() => {
    if (!isBackPressed) return;
    setBackPressed(false);
    close();
  });

  const loadingRows = areLinesMissing || isLoading ? <LoadingRows /> : undefined;
  const emptyList = hasLineError ? <LoadError onRetry={showSelector} /> : loadingRows;
  const handlers = { onBack: picker.goBack, onClose: close };
  const contents: Record<typeof picker.level, ReactNode> = {
    explicit: (
      <IdentityList
        explicitItems={entities ?? []}
        empty={entities?.length ? undefined : emptyList}
        selectedKey={selection?.entityId}
        isQuoFlex={isQuoFlex}
        onChoose={(entity) => {
          if (isQuoFlex) store.dispatch(QuoFlexActions.saveSelectedSubscriberFlex(entity));
          picker.chooseEntity(entity);
        }}
      />
    ),
    implicit: (
      <IdentityDropdowns
        {...handlers}
        explicit={picker.path[0]}
        levels={levels ?? []}
        canContinue={picker.canContinue}
        onDropDownSelected={picker.chooseInDropdown}
        onSubscriberNavigation={picker.continue}
      />
    ),
    subscribers: (
      <IdentitySubscribers
        {...handlers}
        MSISDNData={lines}
        loading={isLoading}
        hasFailed={hasLineError}
        selection={selection}
        retryFn={picker.retry}
        onSubscriberSelection={picker.chooseLine}
      />
    ),
  };

  const { children: logoutContent, ...logoutSheet } = logoutSheetProps;
  const errorSheet = { title: appStrings.IDENTITY_SELECTOR.errorTitle, hiddenHeader: true, minHeight: '60%' } as const;
  const isCovered = hasFailed || isConfirmingLogout;
  return (
    <WhiteSheet
      title={appStrings.IDENTITY_SELECTOR.select}
      hiddenHeader={picker.level !== 'explicit' && !isConfirmingLogout}
      minHeight="80%"
      maxHeight="80%"
      hasExactMinHeight
      onClose={close}
      onDismiss={() => {}} // only the buttons and the back key close the sheet
      {...(hasFailed ? errorSheet : isConfirmingLogout && logoutSheet)}
      isModalVisible={isVisible}
      onHide={() => {
        picker.reset();
        setConfirmingLogout(false);
      }}
    >
      <View style={isCovered ? styles.covered : styles.fill}>{contents[picker.level]}</View>
      {hasFailed && <IdentitySelectorErrorOveraly buttonPress={showSelector} />}
      {isConfirmingLogout && !hasFailed && (
        <ScrollView contentContainerStyle={styles.question}>{logoutContent}</ScrollView>
      )}
    </WhiteSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  covered: { display: 'none' }, // keeps the lists' state
  question: { padding: 20, paddingTop: 0 },
});
