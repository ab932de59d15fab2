import { Image } from 'expo-image';
import { memo, type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { renderPageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CompactText } from '../Controls/CompactText';
import { RadioButton } from '../Controls/RadioButton';
import { GuardedTouchable } from '../Controls/Touchable';
import { Notice } from '../Notices/Notice';

export interface ChoiceRowContent {
  /** Up to two lines, or three with a large font. Only one line above a note. */
  title: string;
  note?: string;
  /** On the left, 32 points wide. */
  image?: ReactNode;
  /** On the right, such as the reason why the item is disabled. */
  aside?: string;
  isDisabled?: boolean;
  testID?: string;
}

export interface ChoiceListProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  rowOf: (item: Item, index: number) => ChoiceRowContent;
  onChoose: (item: Item) => void;
  /** The list opens at this item. */
  selectedKey?: string;
  /** "check" marks only the selected row. "arrow" is for rows that open something. */
  mark?: 'check' | 'radio' | 'arrow' | 'none';
  /** The list scrolls to the top when it changes. */
  searchText?: string;
  empty?: string | ReactElement;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  testID?: string;
}

const ROW_HEIGHT = 56;
const LINE_HEIGHT = 22;
/** Titles grow less than their rows, so that there is room for a third line with large fonts. */
const MAX_FONT_SCALE = 1.6;
/** Rows that are visible above the selected one when the list opens. */
const ROWS_ABOVE = 3;

export const useRowHeight = () => ROW_HEIGHT * useFontScale();

/** Virtualized list for selecting one item. Scrolls itself, so don't put it into a `ScrollView`. */
export const ChoiceList = memo(function ChoiceList<Item>({
  items,
  keyOf,
  rowOf,
  onChoose,
  selectedKey,
  mark = 'check',
  searchText = '',
  empty: ownEmpty,
  header,
  footer,
  testID,
}: ChoiceListProps<Item>) {
  const { nothingFound } = useAccessibilityLabels();
  const empty = ownEmpty ?? nothingFound;
  const rowHeight = useRowHeight();
  const list = useRef<FlatList<Item>>(null);
  const previousSearchRef = useRef(searchText);
  const [isOpening, setOpening] = useState(true);
  useEffect(() => {
    if (previousSearchRef.current === searchText) return;
    previousSearchRef.current = searchText;
    setOpening(false);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [searchText]);

  const selectedIndex = items.findIndex((item) => keyOf(item) === selectedKey);
  return (
    <FlatList
      ref={list}
      testID={testID}
      data={items}
      keyExtractor={(item, index) => `${index} ${keyOf(item)}`} // the operator's lists may contain an item twice
      getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
      // Reset after a search, otherwise the list would keep rendering the rows around this index instead of those at
      // the top.
      initialScrollIndex={isOpening ? Math.max(0, selectedIndex - ROWS_ABOVE) : 0}
      renderScrollComponent={renderPageScrollView}
      initialNumToRender={16}
      keyboardShouldPersistTaps="handled"
      onScrollBeginDrag={Keyboard.dismiss} // `keyboardDismissMode` would remove the focus on any scrolling in a browser
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      ListEmptyComponent={typeof empty === 'string' ? <EmptyNotice text={empty} /> : empty}
      contentContainerStyle={items.length === 0 && styles.empty}
      renderItem={({ item, index }) => (
        <ChoiceListRow
          item={item}
          index={index}
          rowOf={rowOf}
          onChoose={onChoose}
          mark={mark}
          isChosen={keyOf(item) === selectedKey}
          height={rowHeight}
        />
      )}
    />
  );
}) as <Item>(props: ChoiceListProps<Item>) => ReactElement;

const EmptyNotice = ({ text }: { text: string }) => text && <Notice kind="nothing" text={text} />;

interface RowProps<Item> extends Pick<ChoiceListProps<Item>, 'rowOf' | 'onChoose'> {
  item: Item;
  index: number;
  mark: NonNullable<ChoiceListProps<Item>['mark']>;
  isChosen: boolean;
  height: number;
}

/** Memoized, because the list renders at each step of a scroll. */
export const ChoiceListRow = memo(function ChoiceListRow<Item>({
  item,
  index,
  rowOf,
  onChoose,
  mark,
  isChosen,
  height,
}: RowProps<Item>) {
  const { title, note, image, aside, isDisabled, testID } = rowOf(item, index);
  const isRadio = mark === 'check' || mark === 'radio';
  // Show as many lines as possible, because the names of two companies may differ only at the end.
  const lines = Math.floor(height / (LINE_HEIGHT * useFontScale(MAX_FONT_SCALE)));
  return (
    <GuardedTouchable
      appearance={title}
      testID={testID}
      disabled={isDisabled}
      onPress={() => onChoose(item)}
      accessibilityRole={isRadio ? 'radio' : 'button'}
      aria-checked={isRadio ? isChosen : undefined}
      accessibilityLabel={[title, note, aside].filter(Boolean).join(', ')}
      pressedStyle={styles.pressed}
      style={[styles.row, { height }]}
    >
      {image && <View style={styles.image}>{image}</View>}
      <View style={styles.texts}>
        <CompactText
          maxFontScale={MAX_FONT_SCALE}
          numberOfLines={note ? 1 : lines}
          style={[styles.title, isDisabled ? styles.pale : isChosen && mark !== 'check' && styles.red]}
        >
          {title}
        </CompactText>
        {note ? (
          <CompactText maxFontScale={MAX_FONT_SCALE} numberOfLines={1} style={typography.note}>
            {note}
          </CompactText>
        ) : null}
      </View>
      {aside ? <Text style={[typography.note, styles.red]}>{aside}</Text> : null}
      {mark === 'radio' && <RadioButton selected={isChosen} />}
      {mark === 'arrow' && !isDisabled && <Image source={Images.rightArrow} style={styles.arrow} />}
      {mark === 'check' && isChosen && <LineGlyph name="check" color={Colors.qlRed} />}
    </GuardedTouchable>
  );
}) as <Item>(props: RowProps<Item>) => ReactElement;

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: Spacing.screen,
    borderBottomWidth: 1,
    borderBottomColor: Colors.qlBorder,
  },
  pressed: { backgroundColor: Colors.qlConcrete, transform: [] }, // no scaling, because rows extend from edge to edge
  image: { width: 32, alignItems: 'center' },
  texts: { flex: 1 },
  title: { ...typography.subheading, ...Fonts.quorvel.regular, lineHeight: LINE_HEIGHT },
  pale: { color: Colors.qlSteel },
  red: { color: Colors.qlRed },
  arrow: { width: 24, height: 24 },
});
