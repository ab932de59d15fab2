import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { DatePicker, type DatePickerProps } from '../../Platform/DatePicker';
import { IS_IOS_DEVICE, Spacing } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { Sheet } from '../Sheets/Sheet';
import { PickerField } from './PickerField';

interface Props
  extends Pick<ComponentProps<typeof PickerField>, 'label' | 'value' | 'hasError'>,
    Pick<DatePickerProps, 'minimumDate' | 'maximumDate'> {
  /** Initial date of the picker. */
  date: Date;
  onChange: (date: Date) => void;
  /** Label of the button that closes the picker on iOS. */
  confirm?: string;
  /** Whether users can accept the initial date without changing it: with the button on iOS, by closing the dialog on Android. */
  acceptsInitialDate?: boolean;
}

/** Field for a date. Android shows a dialog, iOS a sheet that stays open until the user confirms. */
export function DateField({
  label,
  value,
  hasError,
  date,
  onChange,
  confirm = 'Ok',
  acceptsInitialDate = false,
  ...limits
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const confirmDate = () => {
    close();
    if (acceptsInitialDate) onChange(date); // the picker only calls `onChange` for another date
  };
  const picker = { ...limits, value: date, onChange };
  return (
    <>
      <PickerField label={label} value={value} hasError={hasError} onPress={() => setOpen(true)} />
      {IS_IOS_DEVICE ? (
        <Sheet isVisible={isOpen} label={label} onClose={close}>
          <View style={{ padding: Spacing.screen }}>
            <DatePicker {...picker} isVisible onClose={close} />
            <ActionButton text={confirm} onPress={confirmDate} />
          </View>
        </Sheet>
      ) : (
        <DatePicker {...picker} isVisible={isOpen} onClose={confirmDate} />
      )}
    </>
  );
}
