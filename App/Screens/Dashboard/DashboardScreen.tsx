import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { RefreshControl, ScrollView, StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { LogoutOverlay } from '../../Components/LogOut/LogoutOverlay';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import type { AppUser } from '../../Customer/appUser';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts } from '../../Localisation/dashboardTexts';
import { useStoreState } from '../../Store/hooks';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { AccountTiles } from './AccountTiles';
import { places } from './layout';
import { useCampaign } from './useCampaign';
import { useDashboard } from './useDashboard';
import { useHostEvents } from './useHostEvents';
import { useOpen } from './useOpen';
import { useTagVariables } from './useTagVariables';

export const DashboardScreen = withPageTracker(function DashboardScreen() {
  const navigation = useNavigation();
  const user = useStoreState(({ auth }) => auth.user);
  const hasFailed = useStoreState(({ dashboard }) => dashboard.error === true);
  const { content, lastUpdate, retry, refresh } = useDashboard();
  const campaign = useCampaign(user, content !== undefined);
  const { open, openItem, signInSheet } = useOpen(refresh);
  useHostEvents({ refresh, showCampaign: campaign.showAgain });
  useTagVariables();
  if (!user) return null; // signed out: another screen is on its way

  return (
    <View style={styles.screen}>
      <ScreenHeader navigation={navigation} isHidden headerBgColor={Colors.transparent} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
      >
        <Welcome user={user} />
        {!content && hasFailed ? (
          <View style={places.page}>
            <ErrorCard message={appStrings.billing.currentBillErrorMessage} onRetry={retry} />
          </View>
        ) : (
          <AccountTiles user={user} content={content} open={open} openItem={openItem} onRetry={retry} />
        )}
        {content && <LastUpdate time={lastUpdate} onRefresh={refresh} />}
      </ScrollView>
      <LogoutOverlay
        {...signInSheet}
        username={nameOf(user)}
        phoneNumber={user.isSeamless ? user.legacyRole?.qlPhoneNumber : ''}
      />
    </View>
  );
}, 'DashboardScreen');

function nameOf({ isSeamless, webUser, webUserSeamless, legacyRole }: AppUser) {
  const { given_name, family_name } = isSeamless ? webUserSeamless : webUser;
  return given_name && family_name ? `${given_name} ${family_name}` : legacyRole?.qlPhoneNumber;
}

const Welcome = ({ user }: { user: AppUser }) => (
  <View style={styles.welcome}>
    <Image source={Images.quorvelLogo} testID="img-logo" style={styles.logo} />
    <Text accessibilityRole="header" testID="lbl-welcome" style={styles.greeting}>
      {appStrings.dashboard.Welcome} {nameOf(user)}
    </Text>
  </View>
);

const LastUpdate = ({ time, onRefresh }: { time: string; onRefresh: () => void }) => (
  <Touchable
    onPress={onRefresh}
    accessibilityLabel={`${appStrings.dashboard.DashBoardRefresh} ${time}, ${dashboardTexts.update}`}
    testID="dashboard-RefreshTouchable"
    hitSlop={8}
    style={styles.update}
  >
    <Text style={styles.updateText}>
      {appStrings.dashboard.DashBoardRefresh} {time}{' '}
    </Text>
    <Image source={Images.refresh} style={styles.refresh} />
  </Touchable>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlDarkerGrey },
  content: { paddingBottom: 2 * Spacing.screen },
  welcome: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    padding: Spacing.screen,
    paddingBottom: Spacing.tiles,
  },
  logo: { width: 36, height: 36 },
  greeting: { ...typography.heading, flex: 1 },
  update: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: Spacing.screen },
  updateText: typography.note,
  refresh: { width: 18, height: 18 },
});
