import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { ChoiceList } from '../../Components/Forms/ChoiceList';
import { Sheet } from '../../Components/Sheets/Sheet';
import { SORT_LABELS, shopTexts as texts } from '../../Localisation/shopTexts';
import { CatalogActions } from '../../Store/catalog';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';

interface Props {
  isOpen: boolean;
  onClose: () => void;
}

export const SortSheet = memo(({ isOpen, onClose }: Props) => (
  <Sheet isVisible={isOpen} label={texts.sort} onClose={onClose} hasOwnScroll>
    <SortOptions onClose={onClose} />
  </Sheet>
));

function SortOptions({ onClose }: Pick<Props, 'onClose'>) {
  const options = useAppSelector(({ catalog }) => catalog.sortOptions);
  return (
    <ChoiceList
      items={options}
      keyOf={({ fieldName }) => fieldName}
      rowOf={({ label }) => ({ title: SORT_LABELS[label ?? ''] ?? '-' })}
      selectedKey={options.find(({ active }) => active)?.fieldName}
      onChoose={({ fieldName }) => {
        store.dispatch(CatalogActions.changeSortMethod(fieldName));
        onClose();
      }}
      footer={
        <Touchable onPress={onClose} style={styles.cancel}>
          <Text style={styles.cancelText}>{texts.cancel}</Text>
        </Touchable>
      }
    />
  );
}

const styles = StyleSheet.create({
  cancel: { minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  cancelText: { ...typography.body, color: Colors.qlRed },
});
