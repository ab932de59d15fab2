import { type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from '../Components/Controls/Touchable';

interface Props {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  buttonPress?: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Button without a style of its own, unlike the `QLButton` of `rn-qlx-foundation`. */
export const QLButton = ({ text, textStyle, buttonPress, buttonStyle, testID }: Props) => (
  <Touchable style={buttonStyle} onPress={buttonPress} testID={testID}>
    <Text style={textStyle}>{text}</Text>
  </Touchable>
);
