import { StyleSheet, Text } from 'react-native';
import { getTopUpTagging } from '../../Analytics/topUpEvents';
import { topUpStatusTexts } from '../../Localisation/paymentStatusTexts';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { store } from '../../Store/store';
import { creditKey, TopUpActions } from '../../Store/topUp';
import { typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { PartlyBold } from '../Controls/PartlyBold';
import { OutlinedTextInput } from '../Forms/OutlinedTextInput';
import { PaymentStatusNote } from '../Notices/PaymentStatusNote';
import { SheetForm } from '../Sheets/SheetForm';
import type { TopUpContentProps } from './topUpContentTypes';

const CODE_LENGTH = 14;

/** Form for a top-up code that was bought in a shop. */
export function VoucherForm({ form }: TopUpContentProps) {
  const { isOtherNumber, values, code, setCode, recipient } = form;
  const paymentKey = creditKey(recipient);
  const topUp = () => {
    store.dispatch(TopUpActions.topUpScratchCardAttempt(code, isOtherNumber ? values.phoneNumberFAF : null));
    getTopUpTagging(isOtherNumber).onRechargeWithVoucherButtonClick();
  };
  return (
    <SheetForm
      title={texts.enterCode}
      footer={
        <ActionButton
          text={texts.topUp}
          loading={usePaymentStatus(paymentKey) === 'running'}
          disabled={code.length !== CODE_LENGTH}
          marginTop={0}
          onPress={topUp}
        />
      }
    >
      <PaymentStatusNote paymentKey={paymentKey} texts={topUpStatusTexts} marginTop={12} />
      <Text style={[typography.body, styles.about]}>
        <PartlyBold parts={texts.aboutCode} />
      </Text>
      <OutlinedTextInput
        label={texts.codeField}
        value={code}
        onChangeText={setCode}
        keyboardType="numeric"
        maxLength={CODE_LENGTH}
      />
    </SheetForm>
  );
}

const styles = StyleSheet.create({ about: { marginTop: 12 } });
