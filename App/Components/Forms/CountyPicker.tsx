import { COUNTIES, type County, SIMPLE_COUNTIES } from '../../Localisation/counties';
import { ChoiceField } from './ChoiceField';
import { useAddressTexts } from './useAddressTexts';

interface Props {
  value?: County;
  label: string;
  error?: string | null;
  disabled?: boolean;
  onValueChange: (county: County) => void;
  /** Use the texts of the registration, in the language selected there. */
  isTranslated?: boolean;
  /** Use names without diacritics, which couriers don't support. */
  simpleMode?: boolean;
}

export function CountyPicker({ value, label, error, disabled, onValueChange, isTranslated, simpleMode }: Props) {
  const texts = useAddressTexts(isTranslated);
  return (
    <ChoiceField
      label={label}
      value={value?.name}
      placeholder={texts.county}
      hasError={!!error}
      disabled={disabled}
      title={texts.counties}
      items={simpleMode ? SIMPLE_COUNTIES : COUNTIES}
      keyOf={({ code }) => code}
      rowOf={({ name }) => ({ title: name })}
      selectedKey={value?.code}
      onChoose={onValueChange}
    />
  );
}
