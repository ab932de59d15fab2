import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { WarningTriangleIcon } from '../Controls/WarningTriangleIcon';
import { useErrorMessage } from './formErrors';

interface Props {
  message?: string;
  textColor?: string;
  textSize?: number;
  showIcon?: boolean;
  isVisible?: boolean;
}

/** Error message of the field above it. */
export const FormMessage = memo(function FormMessage({
  message = '',
  textColor = Colors.qlMineshaft,
  textSize = 14,
  showIcon = true,
  isVisible,
}: Props) {
  const ref = useErrorMessage(isVisible ? message : '');
  if (!isVisible) return null;
  return (
    <View ref={ref} accessible accessibilityRole="alert" tabIndex={-1} style={styles.row}>
      {showIcon && <Mark lineHeight={LINE * textSize} />}
      <Text style={[styles.text, { color: textColor, fontSize: textSize, lineHeight: LINE * textSize }]}>
        {message}
      </Text>
    </View>
  );
});

/** Warning icon, centred on the first line of the message at any font size. */
const Mark = ({ lineHeight }: { lineHeight: number }) => (
  <View style={[styles.mark, { height: lineHeight * useFontScale() }]}>
    <WarningTriangleIcon width={14} height={14} />
  </View>
);

const LINE = 1.4;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 4, outlineWidth: 0 },
  mark: { justifyContent: 'center', marginRight: 5 },
  text: { flex: 1, ...Fonts.quorvel.regular },
});
