import { type PropsWithChildren, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { withPageTracker } from '../Analytics/pageTracker';
import { Notice } from '../Components/Notices/Notice';
import { appStrings } from '../Localisation/appStrings';
import { fetchNetwork, type NetworkState, onNetworkChange } from '../Platform/network';
import { TopLayer } from '../Platform/TopLayer';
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

const refetchNetworkState = () => fetchNetwork().then(storeNetworkState, () => undefined);

/** Covers the app while it is offline. The screens below keep their input. */
export const NoInternetWrapper = withPageTracker(function NoInternetWrapper({ children }: PropsWithChildren) {
  const insets = use(SafeAreaInsetsContext);
  const isOffline = useAppSelector(({ app }) => app.hideSplash && app.isConnected !== true);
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
