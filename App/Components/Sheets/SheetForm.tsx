import { type PropsWithChildren, type ReactNode, useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';
import { Heading } from '../Controls/Heading';
import { ContentWithFooter } from '../Frame/ContentWithFooter';

type Props = PropsWithChildren<{
  title?: string;
  /** Shown below the fields. Needs its own scroll view. */
  list?: ReactNode;
  /** Scrolls to the end when the content's height changes, so that newly opened fields are visible. */
  scrollsToEnd?: boolean;
  footer: ReactNode;
  /** Keeps the footer visible with large text. Set this if it contains a wheel, which is hard to scroll past. */
  isFooterFixed?: boolean;
}>;

/** Form in a sheet. The fields scroll if they don't fit above the keyboard. */
export const SheetForm = ({ title, list, scrollsToEnd, footer, isFooterFixed = false, children }: Props) => {
  const scroll = useRef<ScrollView>(null);
  return (
    <View style={styles.form}>
      <ContentWithFooter
        ref={scroll}
        onContentSizeChange={() => scrollsToEnd && scroll.current?.scrollToEnd()}
        keyboardShouldPersistTaps="handled"
        alwaysBounceVertical={false}
        style={[styles.fields, !list && styles.grown]}
        contentContainerStyle={styles.content}
        isFooterFixed={isFooterFixed || !!list}
        footer={
          <>
            {list}
            <View style={styles.footer}>{footer}</View>
          </>
        }
      >
        {title && <Heading>{title}</Heading>}
        {children}
      </ContentWithFooter>
    </View>
  );
};

const styles = StyleSheet.create({
  form: { flexGrow: 1, flexShrink: 1 },
  fields: { flexGrow: 0, flexShrink: 1 },
  grown: { flexGrow: 1 },
  content: { paddingHorizontal: Spacing.sheet },
  footer: { paddingHorizontal: Spacing.sheet, paddingVertical: Spacing.foot },
});
