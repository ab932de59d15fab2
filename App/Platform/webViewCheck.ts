import CookieManager from '@preeternal/react-native-cookie-manager';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

/** Android keeps the web view loaded until the app ends, so only the first page and download have to wait. */
let isLoaded = Platform.OS !== 'android';

/**
 * Fails while "Android System WebView" is disabled or being updated. Creating a web view would then end the app, and so
 * would a download, which needs its cookies.
 */
export async function checkWebView() {
  if (!isLoaded) await CookieManager.flush();
  isLoaded = true;
}

/** Returns true once a web view can be created. */
export function useWebViewCheck(onFailed: () => void): boolean {
  const [isAvailable, setAvailable] = useState(isLoaded);
  // biome-ignore lint/correctness/useExhaustiveDependencies: run only once
  useEffect(() => {
    if (isAvailable) return;
    let isMounted = true;
    checkWebView().then(
      () => setAvailable(true),
      () => isMounted && onFailed(),
    );
    return () => {
      isMounted = false;
    };
  }, []);
  return isAvailable;
}
