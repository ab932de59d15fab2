import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { PickerField } from '../../Components/Forms/PickerField';
import { useChosenTexts } from '../../Components/Frame/useChosenTexts';
import { Sheet } from '../../Components/Sheets/Sheet';
import { DatePicker } from '../../Platform/DatePicker';
import { IS_IOS_DEVICE, Spacing } from '../../Theme/AppTheme';
import { formatDateSlashFormat } from './formatDate';

interface Props {
  label: string;
  value?: Date;
  error?: boolean;
  onChange: (date: Date) => void;
}

const EARLIEST = new Date(1900, 0, 1);

/** A day of birth. Android asks in a dialog of its own, iOS on a sheet that stays until the customer is content. */
export function DateField({ label, value, error, onChange }: Props) {
  const texts = useChosenTexts();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const picker = (
    <DatePicker
      isVisible={isOpen}
      value={value ?? new Date()}
      minimumDate={EARLIEST}
      maximumDate={new Date()}
      onChange={onChange}
      onClose={close}
    />
  );
  return (
    <>
      <PickerField
        label={label}
        value={value && formatDateSlashFormat(value)}
        hasError={error}
        onPress={() => setOpen(true)}
      />
      {IS_IOS_DEVICE ? (
        <Sheet isVisible={isOpen} label={label} onClose={close}>
          <View style={styles.panel}>
            {picker}
            <ActionButton text={texts.prepaid_screen_confirm_cta} onPress={close} />
          </View>
        </Sheet>
      ) : (
        picker
      )}
    </>
  );
}

const styles = StyleSheet.create({ panel: { padding: Spacing.screen } });
