import { useRef } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';

export interface PageStorageProps {
  /** Of the pages whose local storage it is. */
  origin: string;
  /** The entries to take out; without them all are, and wherever the device allows it those of all other pages too. */
  keys?: string[];
  onCleaned: () => void;
}

const createCleanupScript = (keys?: string[]) =>
  keys ? keys.map((key) => `localStorage.removeItem(${JSON.stringify(key)});`).join('') : 'localStorage.clear();';

/** An empty page that stands at their address, without asking the network for it. Nobody sees it. */
export function PageStorage({ origin, keys, onCleaned }: PageStorageProps) {
  const view = useRef<WebView>(null);
  return (
    <View style={styles.unseen} aria-hidden>
      <WebView
        ref={view}
        source={{ html: `<script>${createCleanupScript(keys)}</script>`, baseUrl: origin }}
        onLoadEnd={() => {
          if (!keys && Platform.OS === 'ios') view.current?.clearCache?.(true); // takes the storages along there
          onCleaned();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' },
});
