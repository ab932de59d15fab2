import { type PropsWithChildren, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useHasLasted } from 'rn-qlx-foundation/Components/useHasLasted';
import { withPageTracker } from '../Analytics/pageTracker';
import { Notice } from '../Components/Notices/Notice';
import { appStrings } from '../Localisation/appStrings';
import { useIsPaused } from '../Platform/appState';
import { type NetworkState, onNetworkChange, refreshNetwork } from '../Platform/network';
import { TopLayer } from '../Platform/TopLayer';
import { landingApi } from '../Services/flexLanding';
import { AppActions } from '../Store/app';
import { useAppSelector } from '../Store/hooks';
import { store } from '../Store/store';
import { Colors } from '../Theme/AppTheme';

function storeNetworkState({ isConnected, type }: NetworkState) {
  store.dispatch(AppActions.changeNetworkType(type === 'wifi'));
  store.dispatch(AppActions.changeNetworkStatus(isConnected));
}

/** Updates the store from the very start, so that the first screen doesn't open with the offline notice. */
export const listenToNetwork = () => onNetworkChange(storeNetworkState);

async function refetchNetworkState() {
  const state = await refreshNetwork();
  storeNetworkState(state);
  if (!state.isConnected && (await landingApi.isReachable())) store.dispatch(AppActions.changeNetworkStatus(true));
}

/** Phones often report that there is no connection for a moment, for example when the user returns to the app. */
const NOTICE_DELAY_MS = 2000;

/** Whether the app has been offline for a while, not counting the time in the background. */
function useIsOffline() {
  const isPaused = useIsPaused();
  const isDisconnected = useAppSelector(({ app }) => app.hideSplash && app.isConnected === false);
  return useHasLasted(isDisconnected && !isPaused, NOTICE_DELAY_MS);
}

/** Covers the app while it is offline. The screens below keep their input. */
export const NoInternetWrapper = withPageTracker(function NoInternetWrapper({ children }: PropsWithChildren) {
  const insets = use(SafeAreaInsetsContext);
  const isOffline = useIsOffline();
  return (
    <>
      {children}
      <TopLayer isVisible={isOffline} label={appStrings.COMMON.noInternetTitle}>
        <View style={[styles.cover, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
          <Notice
            title={appStrings.COMMON.noInternetTitle}
            text={appStrings.COMMON.serviceDown}
            action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: refetchNetworkState }}
          />
        </View>
      </TopLayer>
    </>
  );
}, 'NetworkScreen');

const styles = StyleSheet.create({ cover: { flex: 1, backgroundColor: Colors.qlWhite } });
