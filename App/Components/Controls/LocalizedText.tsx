import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { appStrings, getObjPropertyValue, type TextName } from '../../Localisation/appStrings';

type Props = TextName & TextProps & { textStyle?: StyleProp<TextStyle> };

export const LocalizedText = ({ screen, textKey, textStyle, children, ...rest }: Props) => (
  <Text {...rest} style={textStyle}>
    {getObjPropertyValue(appStrings[screen], textKey)}
    {children}
  </Text>
);
