import { type ReactElement, type ReactNode, type Ref, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { toSearchText } from '../../Localisation/removeDiacritics';
import { Spacing } from '../../Theme/AppTheme';
import { ChoiceList, type ChoiceListProps } from './ChoiceList';
import { SearchField } from './SearchField';

interface SearchableListProps<Item> extends Omit<ChoiceListProps<Item>, 'items' | 'searchText' | 'header'> {
  /** Finds the items for a text as `toSearchText` makes it; for an empty one, those that the list begins with. */
  search: (text: string) => readonly Item[];
  placeholder: string;
  keyboardType?: TextInputProps['keyboardType'];
  /** The cross in an empty field. */
  onClose?: () => void;
  /** Beside the field, such as the ways back and out. */
  before?: ReactNode;
  after?: ReactNode;
  /** Above the rows that this text has found. */
  header?: (text: string) => ReactElement | null;
  /** The field, to give it the focus. */
  ref?: Ref<TextInput>;
}

/** One of many, found by typing. The letters show at once, however long the list takes. */
export function SearchableList<Item>(props: SearchableListProps<Item>) {
  const { search, placeholder, keyboardType, onClose, before, after, header, ref, ...list } = props;
  const [text, setText] = useState('');
  const searchText = useDeferredValue(toSearchText(text.trim()));
  const items = useMemo(() => search(searchText), [search, searchText]);
  const heading = useMemo(() => header?.(searchText), [header, searchText]);
  return (
    <View style={styles.column}>
      <View style={styles.top}>
        {before}
        <SearchField
          ref={ref}
          value={text}
          onChangeText={setText}
          placeholder={placeholder}
          keyboardType={keyboardType}
          onClose={onClose}
        />
        {after}
      </View>
      <ChoiceList {...list} items={items} searchText={searchText} header={heading} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 8, paddingHorizontal: Spacing.screen },
});
