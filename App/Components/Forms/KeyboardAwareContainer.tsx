import { type PropsWithChildren, type Ref, use } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IsInLayerContext } from 'rn-qlx-foundation/Components/Layer';

type Props = PropsWithChildren<{ disabled?: boolean; ref?: Ref<ScrollView> }>;

/** For a form: it scrolls whenever its content is taller than the room it has, and the field with the focus is seen. */
export const KeyboardAwareContainer = ({ disabled = false, ref, children }: Props) => (
  <ScrollView
    ref={ref}
    alwaysBounceVertical={false}
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    automaticallyAdjustKeyboardInsets={!use(IsInLayerContext) && !disabled} // for iOS; on Android the screen itself makes room
    contentContainerStyle={styles.content}
  >
    <View style={styles.fill}>{children}</View>
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'space-between' },
  fill: { flexGrow: 1 },
});
