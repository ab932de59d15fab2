import { type PropsWithChildren, type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';
import { Heading } from '../Controls/Heading';

type Props = PropsWithChildren<{
  title?: string;
  /** Below the rest; it scrolls by itself. */
  list?: ReactNode;
  /** What has opened at its end comes into view. */
  scrollsToEnd?: boolean;
  /** The button, always in reach. */
  footer: ReactNode;
}>;

/** A form in a sheet. It scrolls where it is higher than the room that screen and keyboard leave. */
export const SheetForm = ({ title, list, scrollsToEnd, footer, children }: Props) => {
  const scroll = useRef<ScrollView>(null);
  return (
    <View style={styles.form}>
      <ScrollView
        ref={scroll}
        onContentSizeChange={() => scrollsToEnd && scroll.current?.scrollToEnd()}
        keyboardShouldPersistTaps="handled"
        alwaysBounceVertical={false}
        style={[styles.fields, !list && styles.grown]}
        contentContainerStyle={styles.content}
      >
        {title && <Heading>{title}</Heading>}
        {children}
      </ScrollView>
      {list}
      <View style={styles.footer}>{footer}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  form: { flexGrow: 1, flexShrink: 1 },
  fields: { flexGrow: 0, flexShrink: 1 },
  grown: { flexGrow: 1 },
  content: { flexGrow: 1, paddingHorizontal: Spacing.sheet },
  footer: { paddingHorizontal: Spacing.sheet, paddingVertical: Spacing.foot },
});
