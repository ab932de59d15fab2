import { type ReactElement, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toSearchText } from '../../Localisation/removeDiacritics';
import { typography } from '../../Theme/AppTheme';
import { CloseButton } from '../Controls/BackAndCloseButtons';
import { ChoiceList, type ChoiceListProps } from './ChoiceList';
import { PickerField, type PickerFieldProps } from './PickerField';
import { PickerLayer } from './PickerLayer';
import { SearchableList } from './SearchableList';

interface Props<Item>
  extends Pick<ChoiceListProps<Item>, 'items' | 'keyOf' | 'rowOf' | 'selectedKey' | 'onChoose'>,
    Omit<PickerFieldProps, 'onPress'> {
  /** Heading of the list. */
  title: string;
  /** Adds a search field that filters the items by title. */
  searchPlaceholder?: string;
}

/** Form field that opens a list to select its value from. */
export function ChoiceField<Item>({
  title,
  items,
  keyOf,
  rowOf,
  selectedKey,
  onChoose,
  searchPlaceholder,
  ...fieldProps
}: Props<Item>): ReactElement {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const listProps = {
    keyOf,
    rowOf,
    selectedKey,
    onChoose(item: Item) {
      onChoose(item);
      close();
    },
  };
  return (
    <>
      <PickerField {...fieldProps} onPress={() => setOpen(true)} />
      <PickerLayer
        isOpen={isOpen}
        onClose={close}
        header={
          <>
            <View style={styles.side} />
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            <CloseButton size={20} onPress={close} style={styles.side} />
          </>
        }
      >
        {searchPlaceholder ? (
          <SearchableList
            {...listProps}
            placeholder={searchPlaceholder}
            search={(text) => items.filter((item, i) => toSearchText(rowOf(item, i).title).includes(text))}
          />
        ) : (
          <ChoiceList {...listProps} items={items} />
        )}
      </PickerLayer>
    </>
  );
}

const styles = StyleSheet.create({
  side: { flex: 1, minWidth: 44 },
  title: { flex: 10, textAlign: 'center', ...typography.body, fontSize: 20, lineHeight: 26 },
});
