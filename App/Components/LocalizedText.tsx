import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { appStrings, getObjPropertyValue, type TextName } from '../Localisation/appStrings';

export type LocalizedTextProps = TextName &
  TextProps & {
    textStyle?: StyleProp<TextStyle>;
    accessibilityText?: string;
  };

/** A text of the tables, followed by its children. */
export const LocalizedText = ({
  screen,
  textKey,
  textStyle,
  accessibilityText,
  children,
  ...rest
}: LocalizedTextProps) => (
  <Text {...rest} style={textStyle} accessibilityLabel={accessibilityText || undefined}>
    {getObjPropertyValue(appStrings[screen], textKey)}
    {children}
  </Text>
);
