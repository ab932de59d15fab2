import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import type { TopLayerProps } from './TopLayer';

/** Not a Modal, because iOS can't show a second one while a sheet is open. */
export const TopLayer = ({ isVisible, children }: TopLayerProps) =>
  isVisible && (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill}>{children}</View>
    </FullWindowOverlay>
  );
