import { Image } from 'expo-image';
import { memo, type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { RadioButton } from '../Controls/RadioButton';
import { GuardedTouchable } from '../Controls/Touchable';
import { Notice } from '../Notices/Notice';
import { TileText } from '../Tiles/TileText';

export interface ChoiceRowContent {
  /** Two lines at most, three of large letters; above a note one. */
  title: string;
  note?: string;
  /** At the left, 32 points wide. */
  picture?: ReactNode;
  /** At the right, such as why it can't be chosen. */
  aside?: string;
  isDisabled?: boolean;
  testID?: string;
}

export interface ChoiceListProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  rowOf: (item: Item) => ChoiceRowContent;
  onChoose: (item: Item) => void;
  /** The key of the one that is chosen: there the list opens. */
  selectedKey?: string;
  /** What marks a row: a tick the chosen one, a circle each; an arrow says that a choice leads on. */
  mark?: 'check' | 'radio' | 'arrow' | 'none';
  /** What the items were looked for by: each new text begins at the top. */
  searchText?: string;
  /** Shown where there are no items at all. */
  empty?: string | ReactElement;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  testID?: string;
}

const ROW_HEIGHT = 56;
/** The line height of a title, and how far its letters grow: so high rows have room for a third line. */
const LINE_HEIGHT = 22;
const MAX_FONT_SCALE = 1.6;
/** Above the chosen row some others can be seen. */
const ROWS_ABOVE = 3;

/** One of many, however many: rows are drawn as they come into view. It scrolls by itself and fills its place. */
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
  const rowHeight = ROW_HEIGHT * useWindowDimensions().fontScale;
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
      keyExtractor={keyOf}
      getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
      // At the top, a list that was told to open further down would go on drawing only the rows down there.
      initialScrollIndex={isOpening ? Math.max(0, selectedIndex - ROWS_ABOVE) : 0}
      initialNumToRender={16}
      keyboardShouldPersistTaps="handled"
      onScrollBeginDrag={Keyboard.dismiss} // keyboardDismissMode takes the focus at any scrolling in a browser
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      ListEmptyComponent={typeof empty === 'string' ? <EmptyNotice text={empty} /> : empty}
      contentContainerStyle={items.length === 0 && styles.empty}
      renderItem={({ item }) => (
        <Row
          item={item}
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
  mark: NonNullable<ChoiceListProps<Item>['mark']>;
  isChosen: boolean;
  height: number;
}

/** Drawn once: the list draws itself anew at each step of a scroll. */
const Row = memo(function Row<Item>({ item, rowOf, onChoose, mark, isChosen, height }: RowProps<Item>) {
  const { title, note, picture, aside, isDisabled, testID } = rowOf(item);
  const isRadio = mark === 'check' || mark === 'radio';
  // All that fit: the names of two companies may differ only at their ends.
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
      {picture && <View style={styles.picture}>{picture}</View>}
      <View style={styles.words}>
        <TileText
          maxFontScale={MAX_FONT_SCALE}
          numberOfLines={note ? 1 : lines}
          style={[styles.title, isDisabled && styles.pale, isChosen && mark !== 'check' && styles.red]}
        >
          {title}
        </TileText>
        {note ? (
          <TileText maxFontScale={MAX_FONT_SCALE} numberOfLines={1} style={typography.note}>
            {note}
          </TileText>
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
  pressed: { backgroundColor: Colors.qlConcrete, transform: [] }, // a row reaches from edge to edge
  picture: { width: 32, alignItems: 'center' },
  words: { flex: 1 },
  title: { ...typography.subheading, ...Fonts.quorvel.regular, lineHeight: LINE_HEIGHT },
  pale: { color: Colors.qlSteel },
  red: { color: Colors.qlRed },
  arrow: { width: 24, height: 24 },
});
