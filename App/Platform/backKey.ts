import { requireOptionalNativeModule } from 'expo';

interface HostView {
  setNativeBackEnabled: (isOfHost: boolean) => void;
}

/** In the views that Expo generates for a host app, the back key (on iOS the back swipe) would close the whole app. */
export const disableNativeBack = () =>
  requireOptionalNativeModule<HostView>('ExpoBrownfieldModule')?.setNativeBackEnabled(false);
