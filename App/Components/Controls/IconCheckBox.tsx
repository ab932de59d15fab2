import { StyleSheet, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Colors } from '../../Theme/AppTheme';

interface Props {
  checked?: boolean;
  size?: number;
  iconColor?: string;
  backgroundColor?: string;
  borderColor?: string;
  borderRadius?: number;
}

/** Only draws the checkbox; the row around it handles taps. */
export const IconCheckBox = ({
  checked = false,
  size = 24,
  iconColor = Colors.qlWhite,
  backgroundColor = Colors.qlBlueLagoon,
  borderColor = Colors.qlBlueLagoon,
  borderRadius = 0,
}: Props) => (
  <View
    style={[
      styles.box,
      { width: size, height: size, borderColor, borderRadius, backgroundColor: checked ? backgroundColor : undefined },
    ]}
  >
    {checked && <LineGlyph name="check" size={Math.floor(size * 0.8)} color={iconColor} strokeWidth={2.5} />}
  </View>
);

const styles = StyleSheet.create({ box: { borderWidth: 1, alignItems: 'center', justifyContent: 'center' } });
