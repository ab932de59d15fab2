import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

/** Covers content that is being loaded or sent, and blocks taps on it. */
export const LoadingOverlay = () => (
  <View style={[StyleSheet.absoluteFill, styles.layer]}>
    <View style={[StyleSheet.absoluteFill, styles.veil]} />
    <ActivityIndicator
      accessible
      accessibilityLabel={useAccessibilityLabels().loading}
      size="large"
      color={Colors.qrlDashboardRed}
    />
  </View>
);

const styles = StyleSheet.create({
  layer: { zIndex: 5, alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: Colors.qrlDashboardGray, opacity: 0.7 },
});
