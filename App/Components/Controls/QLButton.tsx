import { type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  buttonPress?: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** For the operator's other apps: a button of any look. The foundation package's has one of its own. */
export const QLButton = ({ text, textStyle, buttonPress, buttonStyle, testID }: Props) => (
  <Touchable style={buttonStyle} onPress={buttonPress} testID={testID}>
    <Text style={textStyle}>{text}</Text>
  </Touchable>
);
