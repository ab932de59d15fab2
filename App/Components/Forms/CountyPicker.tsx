import { COUNTIES, type County, SIMPLE_COUNTIES } from '../../Localisation/counties';
import { ChoiceField } from './ChoiceField';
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
