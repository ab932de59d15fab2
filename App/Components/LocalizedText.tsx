import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { appStrings, type Section, type TextKey, textAt } from '../Localisation/appStrings';

export interface LocalizedTextProps<Name extends Section> extends TextProps {
  screen: Name;
  textKey: TextKey<Name>;
  textStyle?: StyleProp<TextStyle>;
  accessibilityText?: string;
}

/** A text of the tables, followed by its children. */
export function LocalizedText<Name extends Section>(props: LocalizedTextProps<Name>) {
  const { screen, textKey, textStyle, accessibilityText, children, ...rest } = props;
  return (
    <Text {...rest} style={textStyle} accessibilityLabel={accessibilityText}>
      {textAt(appStrings[screen], textKey)}
      {children}
    </Text>
  );
}
