import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { COUNTIES, type County, SIMPLE_COUNTIES } from '../../Localisation/counties';
import { SPOKEN } from '../../Localisation/spoken';
import { typography } from '../../Theme/AppTheme';
import { IconButton } from '../Controls/IconButton';
import { ChoiceList } from './ChoiceList';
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

export function CountyPicker({ value, label, error, disabled, onValueChange, isTranslated, simpleMode }: Props) {
  const texts = useAddressTexts(isTranslated);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const counties = simpleMode ? SIMPLE_COUNTIES : COUNTIES;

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
        <ChoiceList
          items={counties}
          keyOf={({ code }) => code}
          rowOf={({ name }) => ({ title: name })}
          chosen={value?.code}
          onChoose={(county) => {
            onValueChange(county);
            close();
          }}
        />
      </PickerLayer>
    </>
  );
}

const styles = StyleSheet.create({
  side: { flex: 1, minWidth: 44 },
  title: { flex: 10, textAlign: 'center', ...typography.body, fontSize: 20, lineHeight: 26 },
});
