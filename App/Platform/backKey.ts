import { requireOptionalNativeModule } from 'expo';

interface HostView {
  setNativeBackEnabled: (isOfHost: boolean) => void;
}

/** In the views that expo generates for a host, the back key, and the swipe on iOS, would close the whole app. */
export const disableNativeBack = () =>
  requireOptionalNativeModule<HostView>('ExpoBrownfieldModule')?.setNativeBackEnabled(false);
