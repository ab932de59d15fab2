import { useEffect, useRef, useState } from 'react';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { PHONE_LENGTH } from '../../Customer/msisdn';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { PRConfirmPhoneNumberActions, PRConfirmPhoneNumberSelectors } from '../../Store/prConfirmPhoneNumber';
import { PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { RegistrationPage } from './RegistrationPage';

/** Registers another prepaid number of the same user. */
export const EnrollNewPhoneNumberScreen = withPageTracker(function EnrollNewPhoneNumberScreen() {
  const texts = useRegistrationLocaleTexts();
  const isLoading = useAppSelector(PrepaidRegSelectors.selectLoading);
  const isPrepaid = useAppSelector(PrepaidRegSelectors.selectisPrePaidQrl);
  const smsError = useAppSelector(PRConfirmPhoneNumberSelectors.selectServerError);
  const [number, setNumber] = useState(() => PrepaidRegSelectors.selectMsisdn(store.getState()));
  /** The number that `isPrepaid` refers to. */
  const checkedNumberRef = useRef<string>(undefined);
  const isChecked = checkedNumberRef.current === number && !isLoading;

  const setAndCheckNumber = (text: string) => {
    setNumber(text);
    if (text.length !== PHONE_LENGTH) return;
    checkedNumberRef.current = text;
    store.dispatch(PrepaidRegActions.isPrePaidQuoAttempt(`4${text}`));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only checks the number from the previous visit
  useEffect(() => setAndCheckNumber(number), []);

  const handleContinue = () => {
    store.dispatch(PRConfirmPhoneNumberActions.prSendSmsAttempt(number));
    store.dispatch(PrepaidRegActions.prUpdateMsisdn(false, number));
    rootNavigationService.navigate('ValidateNewPhoneNumberScreen');
  };
  const isNotPrepaid = isChecked && isPrepaid === false;
  const hasFailed = smsError !== null || (isChecked && !isPrepaid);
  return (
    <RegistrationPage header={{ isCloseVisible: true, isBackVisible: false, isLogoVisible: true }}>
      <Heading>{texts.prepaid_screen_enroll_new_number_title}</Heading>
      <OutlinedTextInput
        label={texts.prepaid_screen_enroll_new_number_input_label}
        value={number}
        onChangeText={setAndCheckNumber}
        keyboardType="numeric"
        maxLength={PHONE_LENGTH}
        error={hasFailed}
      />
      <FormMessage isVisible={hasFailed} message={isNotPrepaid ? texts.serverError : texts.general_error} />
      <ActionButton
        text={texts.prepaid_screen_confirm_cta}
        disabled={!isChecked || isNotPrepaid}
        loading={isLoading}
        loadingText={texts.is_loading}
        onPress={() => (isPrepaid ? handleContinue() : setAndCheckNumber(number))}
      />
    </RegistrationPage>
  );
}, 'EnrollNewPhoneNumberScreen');
