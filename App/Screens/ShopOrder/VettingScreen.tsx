import { type PropsWithChildren, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, Text, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { BoldText } from '../../Components/Controls/BoldText';
import { CountyAndCityFields } from '../../Components/Forms/CountyAndCityFields';
import { FormInput } from '../../Components/Forms/FormInput';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { ID_NUMBER_PROPS, ID_SERIES_PROPS } from '../../Components/Forms/getFieldError';
import { useOrderForm } from '../../Components/Forms/useOrderForm';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { useRouteParams } from '../../Navigation/routeParams';
import { FlowActions } from '../../Store/flow';
import { useAppSelector } from '../../Store/hooks';
import { type FlowType, ProfileActions } from '../../Store/profile';
import { selectCartPurchase } from '../../Store/purchase';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Spacing, typography } from '../../Theme/AppTheme';
import { BuyerPage } from './BuyerPage';
import { TermsConsent } from './TermsConsent';

const FIELDS = ['firstName', 'lastName', 'cnp', 'idSeries', 'idNumber', 'addressLine', 'county', 'city'] as const;

function getSavedPerson() {
  const { customerAddress, firstName, lastName, cnp, idSeries, idNumber } = store.getState().profile.personalInfo;
  const { addressLine, county, city } = customerAddress;
  return { firstName, lastName, cnp, idSeries, idNumber, addressLine, county, city };
}

/** Users who get a new number don't port one. */
const isPortIn = (state: RootState, stage: FlowType) =>
  state.flow.appFlow === 'MNP' &&
  stage !== 'vetting' &&
  !(stage === 'serviceOnlyVetting' && selectCartPurchase(state).isNewNumber);

/** Form for the vetting, which the operator requires before a contract. */
export const VettingScreen = withPageTracker(function VettingScreen() {
  const { stage = 'phoneToServiceVetting' } = useRouteParams<'VettingScreen'>();
  const page = useRef<ScrollView>(null);
  const form = useOrderForm('buyer', getSavedPerson, FIELDS, { canBeRejected: true });
  const [hasAgreed, setAgreed] = useState(false);
  /** Null until the user chooses. Null isn't sent to the back end. */
  const [mnpPrepaid, setMnpPrepaid] = useState<boolean | null>(null);
  const [isSent, setSent] = useState(false);
  /** A previous form may still be uploading its documents. */
  const isSending = useAppSelector(({ personalInformation }) => personalInformation.loading) && isSent;
  /** Also shown in the form, because the alert disappears after a moment and is as red as the header. */
  const hasFailed = useAppSelector(({ personalInformation }) => personalInformation.serverError !== null) && isSent;
  const hasNumberChoice = useAppSelector((state) => isPortIn(state, stage));

  const submitVettingData = () => {
    const data = form.validate(() => page.current?.scrollTo({ y: 0 }));
    if (!data) return;
    setSent(true);
    const { addressLine, county, city } = data;
    if (hasNumberChoice) store.dispatch(FlowActions.setMnpPrepaid(mnpPrepaid));
    const formData = { ...data, customerAddress: { addressLine, county, city }, mnpPrepaid };
    store.dispatch(ProfileActions.savePersonalInfoAttempt(formData, stage));
  };

  return (
    <BuyerPage ref={page} title={texts.personalData}>
      <View style={[styles.pair, styles.first]}>
        <HalfWidth>
          <FormInput {...form.getInputProps('firstName')} label={texts.firstName} maxLength={50} />
        </HalfWidth>
        <HalfWidth>
          <FormInput {...form.getInputProps('lastName')} label={texts.familyName} maxLength={50} />
        </HalfWidth>
      </View>
      <FormInput {...form.getInputProps('cnp')} label={texts.cnp} maxLength={13} keyboardType="numeric" />
      <View style={styles.pair}>
        <HalfWidth>
          <FormInput {...form.getInputProps('idSeries')} {...ID_SERIES_PROPS} label={texts.idSeries} />
        </HalfWidth>
        <HalfWidth>
          <FormInput {...form.getInputProps('idNumber')} {...ID_NUMBER_PROPS} label={texts.idNumber} />
        </HalfWidth>
      </View>
      <FormInput {...form.getInputProps('addressLine')} label={texts.idAddress} maxLength={200} />
      <CountyAndCityFields form={form} countyLabel={texts.county} cityLabel={texts.chooseCity} />
      {hasNumberChoice && <NumberChoice isPrepaid={mnpPrepaid === true} onChange={setMnpPrepaid} />}
      <View style={styles.consent}>
        <TermsConsent isAccepted={hasAgreed} onChange={setAgreed} />
      </View>
      <ActionButton text={texts.confirm} disabled={!hasAgreed} loading={isSending} onPress={submitVettingData} />
      <FormMessage isVisible={hasFailed} message={ALERT_ERRORS.alert_error_message} />
    </BuyerPage>
  );
}, 'VettingScreen');

/** Half a row. With large fonts, each field gets its own row. */
const HalfWidth = ({ children }: PropsWithChildren) => (
  <View style={[styles.half, { minWidth: 130 * useFontScale(2) }]}>{children}</View>
);

interface ChoiceProps {
  isPrepaid: boolean;
  onChange: (isPrepaid: boolean) => void;
}

/** Asks whether the number from the other operator is prepaid. */
const NumberChoice = ({ isPrepaid, onChange }: ChoiceProps) => (
  <View style={styles.choice}>
    <Text style={typography.body}>
      {texts.iBringNumber}
      <BoldText>{isPrepaid ? texts.prepaid : texts.plan}</BoldText>
    </Text>
    <View style={[styles.pair, styles.buttons]}>
      {[false, true].map((isForPrepaid) => (
        <HalfWidth key={String(isForPrepaid)}>
          <ActionButton
            text={isForPrepaid ? texts.prepaidChoice : texts.planChoice}
            type={isForPrepaid === isPrepaid ? 'selected' : 'secondary'}
            mode={isForPrepaid === isPrepaid ? 'contained' : 'outlined'}
            marginTop={0}
            onPress={() => onChange(isForPrepaid)}
          />
        </HalfWidth>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.tiles },
  first: { marginTop: -20 }, // removes the first fields' top margin
  buttons: { rowGap: Spacing.tiles },
  half: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  choice: { gap: Spacing.tiles, marginTop: Spacing.page },
  consent: { marginTop: Spacing.screen },
});
