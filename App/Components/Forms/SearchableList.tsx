import { type ReactElement, type ReactNode, type Ref, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { toSearchText } from '../../Localisation/removeDiacritics';
import { Spacing } from '../../Theme/AppTheme';
import { ChoiceList, type ChoiceListProps } from './ChoiceList';
import { SearchField } from './SearchField';

interface SearchableListProps<Item> extends Omit<ChoiceListProps<Item>, 'items' | 'searchText' | 'header'> {
  /** Returns the items for a text from `toSearchText`. An empty text returns the initial items. */
  search: (text: string) => readonly Item[];
  placeholder: string;
  keyboardType?: TextInputProps['keyboardType'];
  /** Shows a close button while the field is empty. */
  onClose?: () => void;
  fieldTestID?: string;
  closeTestID?: string;
  /** Next to the search field, such as a back button. */
  before?: ReactNode;
  after?: ReactNode;
  /** Rendered above the results. Receives the search text. */
  header?: (text: string) => ReactElement | null;
  ref?: Ref<TextInput>;
}

/** Selection list with a search field. Typing stays responsive while a long list renders. */
export function SearchableList<Item>(props: SearchableListProps<Item>) {
  const {
    search,
    placeholder,
    keyboardType,
    onClose,
    fieldTestID,
    closeTestID,
    before,
    after,
    header,
    ref,
    ...listProps
  } = props;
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
          testID={fieldTestID}
          closeTestID={closeTestID}
        />
        {after}
      </View>
      <ChoiceList {...listProps} items={items} searchText={searchText} header={heading} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 8, paddingHorizontal: Spacing.screen },
});
