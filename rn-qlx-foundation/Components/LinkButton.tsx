import { type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { createCollapsedProps } from './collapsedState';
import { Colors } from './FoundationTheme';
import { QLText } from './QLText';

interface Props extends TouchableOpacityProps {
  title: string;
  placeHolders?: readonly (string | number)[];
  textStyle?: StyleProp<TextStyle>;
  textAccessibilityLabel?: string;
  allowFontScaling?: boolean;
  secondLabelTestId?: string;
}

export const LinkButton = ({
  title,
  placeHolders,
  textStyle,
  textAccessibilityLabel,
  allowFontScaling,
  secondLabelTestId,
  ...rest
}: Props) => (
  <TouchableOpacity accessibilityRole="button" {...createCollapsedProps(rest['aria-expanded'])} {...rest}>
    <QLText
      i18nKey={title}
      placeHolders={placeHolders}
      testID={secondLabelTestId}
      accessibilityLabel={textAccessibilityLabel}
      allowFontScaling={allowFontScaling}
      style={[styles.text, textStyle]}
    />
  </TouchableOpacity>
);

const styles = StyleSheet.create({ text: { fontSize: 14, lineHeight: 18, color: Colors.dark_grey } });
