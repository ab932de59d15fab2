import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FoundationTheme, QLText } from 'rn-qlx-foundation';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { Touchable } from '../../../Components/Controls/Touchable';
import { Fonts, Spacing, surface, typography } from '../../../Theme/AppTheme';
import { ListRow, type RowDescriptor } from './ListRow';
import type { ImagesByName } from './types';

interface Props {
  title: string;
  items: RowDescriptor[];
  images: ImagesByName;
  moreText?: string;
  lessText?: string;
  style?: StyleProp<ViewStyle>;
  headerContainerStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<TextStyle>;
  itemsContainerStyle?: StyleProp<ViewStyle>;
  /** Test IDs of the list, its title and its rows. */
  viewAccessibilityLabel?: string;
  listTitleAccessibilityLabel?: string;
  itemsAccessibilityLabel?: string;
}

const INITIAL_ROW_COUNT = 3;

/** Titled list that shows three rows until the user expands it. */
export function ShowMoreList({ title, items, images, moreText, lessText, ...rest }: Props) {
  const { colors } = FoundationTheme.useTheme();
  const [showMore, setShowMore] = useState(false);
  const renderRows = (rows: RowDescriptor[]) =>
    rows.map(({ extraInfo, ...row }, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: titles may repeat
      <ListRow key={position} {...row} title={extraInfo.title} leftIconName={extraInfo.icon} images={images} />
    ));
  const remainingItems = items.slice(INITIAL_ROW_COUNT);
  return (
    <View
      testID={rest.viewAccessibilityLabel}
      style={[surface, styles.list, { backgroundColor: colors.cardBackgroundColor }, rest.style]}
    >
      <View style={rest.headerContainerStyle}>
        <QLText
          i18nKey={title}
          accessibilityRole="header"
          testID={rest.listTitleAccessibilityLabel}
          style={[typography.heading, { color: colors.headerTitleColor }, rest.headerStyle]}
        />
      </View>
      <View testID={rest.itemsAccessibilityLabel} style={rest.itemsContainerStyle}>
        {renderRows(items.slice(0, INITIAL_ROW_COUNT))}
        {remainingItems.length > 0 && (
          <>
            <Expandable isOpen={showMore}>{renderRows(remainingItems)}</Expandable>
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
