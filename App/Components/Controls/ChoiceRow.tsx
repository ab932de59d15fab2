import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconCheckBox } from './IconCheckBox';
import { RadioButton } from './RadioButton';
import { Touchable, type TouchableProps } from './Touchable';

type Props = PropsWithChildren<
  Pick<TouchableProps, 'style' | 'disabled' | 'accessibilityLabel' | 'testID'> & {
    kind: 'radio' | 'checkbox';
    isChosen: boolean;
    onPress: () => void;
  }
>;

/** Radio button or checkbox with its label. The whole row reacts to taps. */
export const ChoiceRow = ({ kind, isChosen, style, disabled, children, ...rest }: Props) => (
  <Touchable
    {...rest}
    disabled={disabled}
    accessibilityRole={kind}
    aria-checked={isChosen}
    style={[styles.row, disabled && styles.disabled, style]}
  >
    {kind === 'radio' ? <RadioButton selected={isChosen} /> : <IconCheckBox checked={isChosen} borderRadius={4} />}
    <View style={styles.label}>{children}</View>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, paddingVertical: 6 },
  disabled: { opacity: 0.4 },
  label: { flex: 1 },
});
