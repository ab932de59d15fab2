import { Image } from 'expo-image';
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../Analytics/pageTracker';
import { ActionButton } from '../Components/ActionButton';
import { appStrings } from '../Localisation/appStrings';
import { fetchNetwork, type NetworkState, onNetworkChange } from '../Platform/network';
import { TopLayer } from '../Platform/TopLayer';
import { AppActions } from '../Store/app';
import { useStoreState } from '../Store/hooks';
import { store } from '../Store/store';
import { Colors, Fonts, Metrics } from '../Theme/AppTheme';
import { Images } from '../Theme/Images';

function report({ isConnected, type }: NetworkState) {
  store.dispatch(AppActions.changeNetworkType(type === 'wifi'));
  store.dispatch(AppActions.changeNetworkStatus(isConnected));
}

/** Keeps the store told from the very start, so that the first screen opens without the notice. */
export const listenToNetwork = () => onNetworkChange(report);

const askAgain = () => fetchNetwork().then(report, () => undefined);

/** Covers the app while there is no connection; what was typed beneath stays. */
export const NoInternetWrapper = withPageTracker(function NoInternetWrapper({ children }: PropsWithChildren) {
  const isCovered = useStoreState(({ app }) => app.hideSplash && app.isConnected !== true);
  return (
    <>
      {children}
      <TopLayer isVisible={isCovered}>
        <View style={styles.notice} accessibilityRole="alert">
          <View style={styles.message}>
            <Image source={Images.icWarningHiLightTheme} style={styles.picture} />
            <Text testID="Error-errorText" style={styles.title}>
              {appStrings.COMMON.noInternetTitle}
            </Text>
            <Text style={styles.text}>{appStrings.COMMON.serviceDown}</Text>
          </View>
          <ActionButton localized screen="COMMON" textKey="tryAgainNetwork" onPress={askAgain} />
        </View>
      </TopLayer>
    </>
  );
}, 'NetworkScreen');

const styles = StyleSheet.create({
  notice: { flex: 1, padding: 24, paddingTop: Metrics.navBarHeight, backgroundColor: Colors.qlWhite },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  picture: { width: 96, height: 96 },
  title: { ...Fonts.quorvel.bold, fontSize: 24, lineHeight: 30, textAlign: 'center', color: Colors.qlMineshaft },
  text: { ...Fonts.quorvel.regular, fontSize: 18, lineHeight: 26, textAlign: 'center', color: Colors.qlMineshaft },
});
