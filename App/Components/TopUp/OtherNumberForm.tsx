import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { topUpOtherNumberTagging as tagging } from '../../Analytics/topUpEvents';
import { PHONE_LENGTH } from '../../Customer/msisdn';
import { appStrings } from '../../Localisation/appStrings';
import { FORM_VALIDATION_ERRORS } from '../../Localisation/fieldErrors';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { showTopUpContent } from '../../Store/topUpSheet';
import { Spacing } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { ContactsPicker } from '../Forms/ContactsPicker';
import { FormMessage } from '../Forms/FormMessage';
import { PhoneNumberField } from '../Forms/PhoneNumberField';
import { SheetForm } from '../Sheets/SheetForm';
import { TopUpInput } from './TopUpInput';
import type { TopUpContentProps } from './topUpContentTypes';

const checkNumber = (number: string) => store.dispatch(TopUpActions.checkPhoneNoValidityAttempt(number));

export function OtherNumberForm({ form, areContactsOpen, setContactsOpen }: TopUpContentProps) {
  const { resetValidation, useFormSelector, setValue, validate } = form;
  const number = useFormSelector(({ values }) => values.phoneNumberFAF);
  const error = useFormSelector(({ errors }) => errors.phoneNumberFAF);
  const isValid = useAppSelector(({ topUp }) => topUp.isMsisdnValidForFAF);
  const hasCheckFailed = useAppSelector(({ topUp }) => topUp.hasMsisdnCheckFailed);
  const isBeingChecked = useAppSelector(({ topUp }) => topUp.isMsisdnInCheck);
  /** Whether the user has tapped "Continuă". The form continues once the back end has checked the number. */
  const [isWaiting, setWaiting] = useState(false);
  useEffect(() => resetValidation(['phoneNumberFAF', 'emailFAF']), [resetValidation]);

  const setPhoneNumber = (text: string) => {
    setContactsOpen(false);
    setWaiting(false);
    setValue('phoneNumberFAF', text);
    if (text.length === PHONE_LENGTH) checkNumber(text);
  };
  const proceed = () => {
    tagging.onContinueTopUpFAFButtonClick();
    if (!validate()) return;
    if (!isValid && !isBeingChecked) checkNumber(number); // the last check may have got no response
    setWaiting(true);
  };
  useEffect(() => {
    if (!isWaiting || isBeingChecked) return;
    setWaiting(false);
    if (!isValid || !validate()) return; // the user may have changed the e-mail in the meantime
    showTopUpContent('topUp');
  }, [isWaiting, isBeingChecked, isValid, validate]);

  return (
    <SheetForm
      title={texts.enterData}
      list={
        areContactsOpen && (
          <View style={styles.list}>
            <ContactsPicker setPhoneNumber={setPhoneNumber} />
          </View>
        )
      }
      footer={<ActionButton text={texts.continue} loading={isWaiting} marginTop={0} onPress={proceed} />}
    >
      <PhoneNumberField
        label={texts.phoneNumber}
        placeholder={texts.phoneNumberForm}
        value={number}
        onChangeText={setPhoneNumber}
        onFocus={() => setContactsOpen(false)}
        error={error !== undefined || (!isValid && !hasCheckFailed && number !== '')}
        areContactsOpen={areContactsOpen}
        onContactsPress={() => {
          setContactsOpen(!areContactsOpen);
          tagging.onAgendaButtonClick();
        }}
      />
      <FormMessage isVisible={error !== undefined} message={error && FORM_VALIDATION_ERRORS[error]} />
      <FormMessage
        isVisible={!isValid && !isBeingChecked && number.length === PHONE_LENGTH}
        message={hasCheckFailed ? appStrings.COMMON.serviceDown : texts.invalidNumber}
      />
      <TopUpInput form={form} field="emailFAF" label={texts.email} maxLength={150} keyboardType="email-address" />
    </SheetForm>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, flexShrink: 1, minHeight: 190, marginTop: Spacing.tiles, paddingHorizontal: 20 },
});
