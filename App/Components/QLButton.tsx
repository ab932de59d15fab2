import { type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  buttonPress: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  /** Also the test id. */
  accessibilityLabel?: string;
}

/** A button whose look is the caller's. The foundation package has another one of this name, with a look of its own. */
export const QLButton = ({ text, textStyle, buttonPress, buttonStyle, accessibilityLabel }: Props) => (
  <Touchable
    style={buttonStyle}
    onPress={buttonPress}
    testID={accessibilityLabel}
    accessibilityLabel={accessibilityLabel}
  >
    <Text style={textStyle}>{text}</Text>
  </Touchable>
);
