import CookieManager from '@preeternal/react-native-cookie-manager';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

/**
 * Fails while "Android System WebView" is disabled or being updated. Creating a web view would then end the app, and so
 * would a download, which needs its cookies. Never fails on iOS.
 */
export const checkWebView = (): Promise<unknown> => CookieManager.flush();

/** Returns true once a web view can be created. */
export function useWebViewCheck(onFailed: () => void): boolean {
  const [isAvailable, setAvailable] = useState(Platform.OS !== 'android');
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
