import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useIsWindowOpen } from 'rn-qlx-foundation/Components/windowStack';
import type { TopLayerProps } from './TopLayer';

/**
 * Not a Modal, because iOS can't show a second one while a sheet is open. An overlay covers the whole window, including
 * the host's screens above the app, so it is only used while a sheet is open, which covers them too.
 */
export function TopLayer({ isVisible, children }: TopLayerProps) {
  const isSheetOpen = useIsWindowOpen();
  if (!isVisible) return null;
  const layer = (
    <View accessibilityViewIsModal style={StyleSheet.absoluteFill}>
      {children}
    </View>
  );
  return isSheetOpen ? <FullWindowOverlay>{layer}</FullWindowOverlay> : layer;
}
