import { type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  buttonPress?: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A button whose look is the caller's. The foundation package has another one of this name, with a look of its own. */
export const QLButton = ({ text, textStyle, buttonPress, buttonStyle, testID }: Props) => (
  <Touchable style={buttonStyle} onPress={buttonPress} testID={testID}>
    <Text style={textStyle}>{text}</Text>
  </Touchable>
);
