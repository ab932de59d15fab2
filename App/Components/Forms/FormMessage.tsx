import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { WarningTriangleIcon } from '../Controls/WarningTriangleIcon';

interface Props {
  message?: string;
  textColor?: string;
  textSize?: number;
  showIcon?: boolean;
  isVisible?: boolean;
}

/** What is wrong with the field above it. */
export const FormMessage = ({
  message = '',
  textColor = Colors.qlMineshaft,
  textSize = 14,
  showIcon = true,
  isVisible,
}: Props) =>
  isVisible && (
    <View style={styles.row} accessibilityRole="alert">
      {showIcon && (
        <View style={styles.icon}>
          <WarningTriangleIcon width={14} height={14} />
        </View>
      )}
      <Text style={[styles.text, { color: textColor, fontSize: textSize }]}>{message}</Text>
    </View>
  );

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 4 },
  icon: { marginTop: 2, marginRight: 5 },
  text: { flex: 1, ...Fonts.quorvel.regular },
});
