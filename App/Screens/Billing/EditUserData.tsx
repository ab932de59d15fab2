import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { isEmail } from '../../Components/Forms/fieldRules';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { SheetForm } from '../../Components/Sheets/SheetForm';
import { appStrings } from '../../Localisation/appStrings';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import type { Payer } from '../../Store/billing';
import { Spacing } from '../../Theme/AppTheme';

const { payment: texts } = appStrings;

interface Props {
  userInfo: Payer;
  onSubmit: (changes: Pick<Payer, 'email'>) => void;
}

/**
 * Form for the email address that receives the payment confirmation. The initial address isn't validated until the
 * user changes it.
 */
export function EditUserData({ userInfo, onSubmit }: Props) {
  const [email, setEmail] = useState(userInfo.email);
  const [isValid, setValid] = useState(true);
  return (
    <SheetForm
      footer={
        <ActionButton
          text={texts.continue}
          testID="billing_editUserData_continueBtn"
          disabled={!isValid}
          marginTop={0}
          onPress={() => onSubmit({ email })}
        />
      }
    >
      <Heading testID="billing_editUserData_enterDataLbl">{texts.enterData}</Heading>
      <View testID="billing_editUserData_container" style={styles.form}>
        <OutlinedTextInput
          label={billPaymentTexts.email}
          value={email}
          onChangeText={(text) => {
            setEmail(text);
            setValid(isEmail(text));
          }}
          error={!isValid}
          keyboardType="email-address"
          multiline
          maxLength={150}
          testID="billing_editUserData_editEmailInput"
        />
        <View testID="billing_editUserData_wrongEmailLbl">
          <FormMessage isVisible={!isValid} message={texts.wrongEmail} />
        </View>
      </View>
    </SheetForm>
  );
}

const styles = StyleSheet.create({ form: { paddingBottom: Spacing.box } });
