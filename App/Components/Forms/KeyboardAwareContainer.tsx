import { type PropsWithChildren, type Ref, use } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { ParentLayerContext } from 'rn-qlx-foundation/Components/windowStack';

type Props = PropsWithChildren<{ disabled?: boolean; ref?: Ref<ScrollView> }>;

/** Scroll view for forms. Keeps the focused field visible above the keyboard. */
export const KeyboardAwareContainer = ({ disabled = false, ref, children }: Props) => (
  <PageScrollView
    ref={ref}
    alwaysBounceVertical={false}
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    // Only for screens on iOS. Layers, and all screens on Android, already make room for the keyboard.
    automaticallyAdjustKeyboardInsets={!use(ParentLayerContext) && !disabled}
    contentContainerStyle={styles.content}
  >
    <View style={styles.fill}>{children}</View>
  </PageScrollView>
);

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'space-between' },
  fill: { flexGrow: 1 },
});
