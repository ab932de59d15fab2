import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { useWebViewCheck } from './webViewCheck';

export interface PageStorageProps {
  /** Origin whose local storage is cleaned. */
  origin: string;
  /** Entries to remove. By default, all of them; on Android, this also deletes all pages from the cache. */
  keys?: string[];
  /** Also called if the phone has no web view. Then, the next start cleans the storage. */
  onCleaned: () => void;
}

const createCleanupScript = (keys?: string[]) =>
  keys ? keys.map((key) => `localStorage.removeItem(${JSON.stringify(key)});`).join('') : 'localStorage.clear();';

/** Invisible, empty page with this origin. It can access the origin's local storage without a network request. */
export function PageStorage({ origin, keys, onCleaned }: PageStorageProps) {
  const view = useRef<WebView>(null);
  const hasWebView = useWebViewCheck(onCleaned);
  if (!hasWebView) return null;
  return (
    <View style={styles.unseen} aria-hidden>
      <WebView
        ref={view}
        source={{ html: `<script>${createCleanupScript(keys)}</script>`, baseUrl: origin }}
        onLoadEnd={() => {
          if (!keys) view.current?.clearCache?.(true); // does nothing on iOS, where the host does it
          onCleaned();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' },
});
