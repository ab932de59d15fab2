import { type PropsWithChildren, type Ref, use, useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { IsInLayer } from 'rn-qlx-foundation/Components/Layer';
import { IS_IOS_DEVICE } from '../../Theme/device';

type Props = PropsWithChildren<{ disabled?: boolean; ref?: Ref<ScrollView> }>;

/** Makes room for the keyboard below its content. It scrolls whenever the content is taller than the room it has. */
export function KeyboardAwareContainer({ disabled = false, ref, children }: Props) {
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  const needsRoom = !use(IsInLayer) && !disabled;
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      setKeyboardHeight(endCoordinates.height),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);

  return (
    <ScrollView
      ref={ref}
      alwaysBounceVertical={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets={needsRoom} // iOS alone, and brings the field into sight as well
      contentContainerStyle={styles.content}
    >
      <View style={[styles.fill, { paddingBottom: needsRoom && !IS_IOS_DEVICE ? keyboardHeight : 0 }]}>{children}</View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'space-between' },
  fill: { flexGrow: 1 },
});
