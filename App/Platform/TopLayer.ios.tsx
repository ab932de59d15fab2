import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import type { TopLayerProps } from './TopLayer';

/** Not a Modal: iOS shows none while another one, such as a sheet, is open. */
export const TopLayer = ({ isVisible, children }: TopLayerProps) =>
  isVisible && (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill}>{children}</View>
    </FullWindowOverlay>
  );
