import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { COUNTIES, type County, SIMPLE_COUNTIES } from '../../Localisation/counties';
import { SPOKEN } from '../../Localisation/spoken';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { TemplateTheme } from '../../Theme/TemplateTheme';
import { IconButton } from '../Controls/IconButton';
import { Touchable } from '../Controls/Touchable';
import { PickerField } from './PickerField';
import { PickerLayer } from './PickerLayer';
import { useAddressTexts } from './useAddressTexts';

interface Props {
  value?: County;
  label: string;
  error?: string | null;
  disabled?: boolean;
  onValueChange: (county: County) => void;
  /** With the texts of the registration. */
  isTranslated?: boolean;
  /** The counties as couriers write them. */
  simpleMode?: boolean;
}

const ROW = 56;

export function CountyPicker({ value, label, error, disabled, onValueChange, isTranslated, simpleMode }: Props) {
  const texts = useAddressTexts(isTranslated);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const counties = simpleMode ? SIMPLE_COUNTIES : COUNTIES;
  const chosen = counties.findIndex(({ code }) => code === value?.code);

  const row = ({ item }: { item: County }) => {
    const isChosen = item.code === value?.code;
    return (
      <Touchable
        aria-selected={isChosen}
        style={styles.row}
        onPress={() => {
          onValueChange(item);
          close();
        }}
      >
        <Text style={styles.name}>{item.name}</Text>
        {isChosen && <LineGlyph name="check" color={Colors.qlRed} />}
      </Touchable>
    );
  };
  return (
    <>
      <PickerField
        label={label}
        value={value?.name}
        placeholder={texts.county}
        hasError={!!error}
        disabled={disabled}
        onPress={() => setOpen(true)}
      />
      <PickerLayer
        isOpen={isOpen}
        onClose={close}
        header={
          <>
            <View style={styles.side} />
            <Text accessibilityRole="header" style={styles.title}>
              {texts.counties}
            </Text>
            <IconButton label={SPOKEN.close} onPress={close} style={styles.side}>
              <LineGlyph name="close" size={20} />
            </IconButton>
          </>
        }
      >
        <FlatList
          data={counties}
          keyExtractor={({ code }) => code}
          renderItem={row}
          getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
          initialScrollIndex={Math.max(0, chosen - 3)}
        />
      </PickerLayer>
    </>
  );
}

const styles = StyleSheet.create({
  side: { flex: 1, minWidth: 44 },
  title: { flex: 10, textAlign: 'center', fontSize: 20, color: '#333333', ...Fonts.quorvel.regular },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ROW,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: TemplateTheme.Colors.steel,
  },
  name: { fontSize: 20, color: '#333333', ...Fonts.quorvel.light },
});
