import { StyleSheet, View } from 'react-native';
import { Colors } from '../../Theme/AppTheme';

/** Only draws the radio button; the row around it handles taps. */
export const RadioButton = ({ selected }: { selected: boolean }) => (
  <View style={[styles.circle, selected && styles.selected]}>{selected && <View style={styles.dot} />}</View>
);

const styles = StyleSheet.create({
  circle: {
    width: 22,
    height: 22,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: Colors.brownGrey,
    backgroundColor: Colors.qlWhite,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderColor: Colors.qlBlueLagoon },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.qlBlueLagoon },
});
