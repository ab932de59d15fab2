import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { IconButton } from '../../Components/Controls/IconButton';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { changeYourNumberTexts as texts } from '../../Localisation/changeYourNumberTexts';
import { ChangeYourNumberActions } from '../../Store/changeYourNumber';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';

const VOUCHER_LENGTH = 6;

/**
 * Checks the voucher when its last character is typed. A rejected code stays in the field, so that the user can correct
 * it.
 */
export function VoucherField() {
  const appliedVoucher = useAppSelector(({ changeYourNumber }) => changeYourNumber.appliedVoucher);
  const [code, setCode] = useState('');
  useEffect(() => {
    if (appliedVoucher) setCode(''); // so that the field is empty after the voucher is used or removed
  }, [appliedVoucher]);

  if (appliedVoucher) {
    return (
      <View style={styles.applied}>
        <Text style={[typography.body, styles.texts]}>{texts.voucherApplied(appliedVoucher)}</Text>
        <IconButton
          label={texts.removeVoucher}
          onPress={() => store.dispatch(ChangeYourNumberActions.resetVoucherCode())}
        >
          <LineGlyph name="close" size={24} color={Colors.qrlTopWaveRed} />
        </IconButton>
      </View>
    );
  }
  const handleChangeText = (text: string) => {
    const enteredCode = text.trim(); // `maxLength` would also count the blanks of a pasted code
    const isFull = code.length === VOUCHER_LENGTH && enteredCode.length > VOUCHER_LENGTH;
    if (isFull || enteredCode === code) return;
    const newCode = enteredCode.slice(0, VOUCHER_LENGTH);
    setCode(newCode);
    if (newCode.length === VOUCHER_LENGTH) store.dispatch(ChangeYourNumberActions.checkNumberVoucherAttempt(newCode));
  };
  return (
    <OutlinedTextInput
      label={texts.voucher}
      value={code}
      onChangeText={handleChangeText}
      autoCorrect={false}
      marginTop={0}
    />
  );
}

const styles = StyleSheet.create({
  applied: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingLeft: 16,
    borderRadius: 6,
    backgroundColor: Colors.qlLilyWhite,
  },
  texts: { flex: 1, color: Colors.qlForest },
});
