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
  /** Where the picker begins. */
  date: Date;
  onChange: (date: Date) => void;
  /** Of the button that closes the picker on iOS. */
  confirm?: string;
  /** Android's dialog has closed, with a choice or without. */
  onDialogClosed?: () => void;
}

/** A date to choose. Android asks in a dialog of its own, iOS on a sheet that stays until the customer is content. */
export function DateField({
  label,
  value,
  hasError,
  date,
  onChange,
  confirm = 'Ok',
  onDialogClosed,
  ...limits
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const picker = { ...limits, value: date, onChange };
  return (
    <>
      <PickerField label={label} value={value} hasError={hasError} onPress={() => setOpen(true)} />
      {IS_IOS_DEVICE ? (
        <Sheet isVisible={isOpen} label={label} onClose={close}>
          <View style={{ padding: Spacing.screen }}>
            <DatePicker {...picker} isVisible onClose={close} />
            {/* A press on the day where it begins tells nothing. */}
            <ActionButton
              text={confirm}
              onPress={() => {
                onChange(date);
                close();
              }}
            />
          </View>
        </Sheet>
      ) : (
        <DatePicker
          {...picker}
          isVisible={isOpen}
          onClose={() => {
            close();
            onDialogClosed?.();
          }}
        />
      )}
    </>
  );
}
