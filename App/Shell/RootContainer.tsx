import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { touchTrackingProps, WindowAreaContext } from 'rn-qlx-foundation/Components/lastTouch';
import { readVisitorId } from '../Platform/visitorId';
import { DeepLinkActions } from '../Store/deeplink';
import { useAppSelector } from '../Store/hooks';
import { store } from '../Store/store';
import { TealiumActions } from '../Store/tealium';
import { rootContainerStyles } from '../Theme/AppTheme';
import { Navigator } from './Navigator';
import { NoInternetWrapper } from './NoInternetWrapper';
import { SplashScreen } from './SplashScreen';
import { WebStorageCleaner } from './WebStorageCleaner';

export function RootContainer({ initialDeepLink }: { initialDeepLink?: string }) {
  const hideSplash = useAppSelector(({ app }) => app.hideSplash);
  const [isReady, setReady] = useState(false);
  const area = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    readVisitorId().then(
      (id) => store.dispatch(TealiumActions.saveCloudId(id)),
      () => undefined, // only analytics needs the ID
    );
  }, []);
  useEffect(() => {
    if (initialDeepLink) store.dispatch(DeepLinkActions.setInitialDeepLink(initialDeepLink));
  }, [initialDeepLink]);

  return (
    <View ref={area} {...touchTrackingProps} style={rootContainerStyles.applicationView}>
      <StatusBar barStyle="light-content" />
      {hideSplash && <WebStorageCleaner />}
      <SplashScreen onReady={() => setReady(true)}>
        {(hideSplash || isReady) && (
          <NoInternetWrapper>
            <WindowAreaContext value={area}>
              <Navigator />
            </WindowAreaContext>
          </NoInternetWrapper>
        )}
      </SplashScreen>
    </View>
  );
}
