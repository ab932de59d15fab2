import { useEffect, useState } from 'react';
import { Keyboard, type KeyboardAvoidingViewProps, View } from 'react-native';

/** Makes room for the keyboard, as on phones. Only supports the behaviour "padding". */
export default function KeyboardAvoidingView({ behavior, enabled = true, style, ...rest }: KeyboardAvoidingViewProps) {
  const [lowerEdge, setLowerEdge] = useState(0);
  const [keyboardTop, setKeyboardTop] = useState(Number.POSITIVE_INFINITY);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setKeyboardTop(endCoordinates.screenY)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Number.POSITIVE_INFINITY)),
    ];
    return () => {
      for (const { remove } of listeners) remove();
    };
  }, []);
  const paddingBottom = enabled ? Math.max(0, lowerEdge - keyboardTop) : 0;
  return (
    <View
      {...rest}
      onLayout={({ nativeEvent: { layout } }) => setLowerEdge(layout.y + layout.height)}
      style={[style, { paddingBottom }]}
    />
  );
}
