import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { withPageTracker } from '../../Analytics/pageTracker';
import { FAQScreen } from '../../Components/Faq/lazyFAQScreen';
import { getFocusScrollPadding } from '../../Components/Frame/getFocusScrollPadding';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { IdentitySelector } from '../../Components/Identity/IdentitySelector';
import { TopUpModal } from '../../Components/TopUp/TopUpModal';
import type { AppUser } from '../../Customer/appUser';
import type { Tile } from '../../Customer/dashboardContent';
import { useUser } from '../../Store/hooks';
import { Colors } from '../../Theme/AppTheme';
import { AccountTiles } from './AccountTiles';
import { Campaign } from './Campaign';
import { ContentBelowTray } from './ContentBelowTray';
import { DashboardTray } from './DashboardTray';
import { Discovery } from './Discovery/Discovery';
import { useScrollArea } from './Discovery/scrollArea';
import { LogoutOverlay } from './LogoutOverlay';
import { PullToRefresh } from './PullToRefresh';
import { handleTilePress, trackSelectorClosing } from './pressHandlers';
import { RefreshButton } from './RefreshButton';
import { useTraySize } from './Tray/trayMeasures';
import { useContent, useDashboardLoader } from './useDashboard';
import { useHostEvents } from './useHostEvents';
import { useOpenTarget } from './useOpenTarget';
import { useTagVariables } from './useTagVariables';
import { getCustomerName, Welcome } from './Welcome';

const WebLayer = lazyComponent(
  () => import('./WebLayer').then((file) => file.WebLayer),
  () => null,
);

export function DashboardScreen() {
  const { dashboardUser, hasStarted } = useDashboardLoader();
  return hasStarted && <Dashboard dashboardUser={dashboardUser} />;
}

/** A component of its own, so that new values don't render the dashboard again. */
function TagVariables() {
  useTagVariables();
  return null;
}

const Dashboard = withPageTracker(function Dashboard({ dashboardUser }: { dashboardUser?: AppUser }) {
  const navigation = useNavigation();
  const user = useUser();
  const { content, isContentMissing } = useContent();
  const { open: openTarget, signInSheet, webPage, faqSheet } = useOpenTarget();
  const openTile = useCallback((tile: Tile) => handleTilePress(tile, openTarget), [openTarget]);
  useHostEvents();
  const { reservedHeight } = useTraySize();
  const { area: scrollArea, scrollProps } = useScrollArea();
  if (!user) return null; // signed out; the navigator is about to show another screen

  return (
    <View style={styles.screen}>
      <ScreenHeader navigation={navigation} isHidden headerBgColor={Colors.transparent} />
      <ContentBelowTray>
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={getFocusScrollPadding(reservedHeight)}
          contentContainerStyle={{ paddingBottom: reservedHeight }}
          refreshControl={<PullToRefresh />}
          {...scrollProps}
        >
          <Welcome user={user} />
          <AccountTiles {...{ user, content, isContentMissing, openTarget, openTile }} />
          <RefreshButton isHidden={!content} />
          <Discovery {...{ content, scrollArea, openTarget }} />
        </ScrollView>
      </ContentBelowTray>
      {signInSheet && (
        <LogoutOverlay
          {...signInSheet}
          username={getCustomerName(user)}
          phoneNumber={user.isSeamless ? user.legacyRole?.qlPhoneNumber : ''}
        />
      )}
      <DashboardTray
        user={user}
        openTarget={openTarget}
        isHidden={signInSheet?.isVisible === true || faqSheet?.visible === true}
      />
      {!user.isSeamless && <IdentitySelector hasErrorOverlay onCloseIDS={trackSelectorClosing} />}
      <TagVariables />
      <TopUpModal />
      <Campaign user={dashboardUser} isLoaded={content !== undefined} openTarget={openTarget} />
      {webPage.uri !== '' && <WebLayer {...webPage} />}
      {faqSheet && <FAQScreen {...faqSheet} />}
    </View>
  );
}, 'DashboardScreen');

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlDarkerGrey },
});
