import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { LocalizedText } from '../Components/Controls/LocalizedText';
import { Touchable, type TouchableProps } from '../Components/Controls/Touchable';
import type { TextName } from '../Localisation/appStrings';

type Props = TextName &
  Omit<TouchableProps, 'style' | 'children'> & {
    buttonStyle?: StyleProp<ViewStyle>;
    textStyle?: StyleProp<TextStyle>;
  };

export const CustomButton = ({ buttonStyle, textStyle, screen, textKey, ...rest }: Props) => (
  <Touchable {...rest} style={buttonStyle}>
    <LocalizedText {...({ screen, textKey } as TextName)} textStyle={textStyle} />
  </Touchable>
);
