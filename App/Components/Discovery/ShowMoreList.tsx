import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FoundationTheme, QLText } from 'rn-qlx-foundation';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Collapsible } from '../Controls/Collapsible';
import { Touchable } from '../Controls/Touchable';
import { ListRow, type RowDescriptor } from './ListRow';
import type { Pictures } from './types';

interface Props {
  title: string;
  items: RowDescriptor[];
  images: Pictures;
  /** The words of the control that opens the whole list, and of the one that closes it again. */
  moreText?: string;
  lessText?: string;
  style?: StyleProp<ViewStyle>;
  headerContainerStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<TextStyle>;
  itemsContainerStyle?: StyleProp<ViewStyle>;
  /** These three name the list, its title and its rows to tests. */
  viewAccessibilityLabel?: string;
  listTitleAccessibilityLabel?: string;
  itemsAccessibilityLabel?: string;
}

const SHOWN_AT_FIRST = 3;

/** A titled list that shows three rows until the customer asks for all. */
export function ShowMoreList({ title, items, images, moreText, lessText, ...look }: Props) {
  const { colors } = FoundationTheme.useTheme();
  const [showMore, setShowMore] = useState(false);
  const rowsOf = (some: RowDescriptor[]) =>
    some.map(({ extraInfo, ...row }, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: titles may recur
      <ListRow key={position} {...row} title={extraInfo.title} leftIconName={extraInfo.icon} images={images} />
    ));
  const more = items.slice(SHOWN_AT_FIRST);
  return (
    <View
      testID={look.viewAccessibilityLabel}
      style={[surface, styles.list, { backgroundColor: colors.cardBackgroundColor }, look.style]}
    >
      <View style={look.headerContainerStyle}>
        <QLText
          i18nKey={title}
          accessibilityRole="header"
          testID={look.listTitleAccessibilityLabel}
          style={[typography.heading, { color: colors.headerTitleColor }, look.headerStyle]}
        />
      </View>
      <View testID={look.itemsAccessibilityLabel} style={look.itemsContainerStyle}>
        {rowsOf(items.slice(0, SHOWN_AT_FIRST))}
        {more.length > 0 && (
          <>
            <Collapsible isOpen={showMore}>{rowsOf(more)}</Collapsible>
            <Touchable
              onPress={() => setShowMore(!showMore)}
              aria-expanded={showMore}
              testID="DBbasicsShowMore"
              style={styles.control}
            >
              <QLText
                i18nKey={showMore ? lessText : moreText}
                style={[typography.body, styles.controlText, { color: colors.showMoreColor }]}
              />
            </Touchable>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { padding: 0 },
  control: { minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: Spacing.box },
  controlText: Fonts.quorvel.bold,
});
