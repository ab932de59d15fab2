import { StyleSheet, View } from 'react-native';
import { flexNewCustomerTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { FormInput } from '../../Components/Forms/FormInput';
import { flexTexts } from '../../Localisation/flexTexts';
import { portInTexts as texts } from '../../Localisation/portInTexts';
import { type FormDraft, type PersonData, PREPAID_TO_FLEX, QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';
import { FormStep } from './FormStep';
import { PlaceFields } from './PlaceFields';
import { STEPPER_CONFIG } from './steps';
import { useKeptForm } from './useKeptForm';

const FORM = {
  fields: ['firstName', 'lastName', 'cnp', 'idSeries', 'idNumber', 'addressLine', 'county', 'city', 'email'],
  read: ({ quoFlex: { personData }, auth }: RootState): PersonData => ({
    ...personData,
    city: personData.city ?? '',
    email: personData.email || auth.user?.webUser.email || '',
  }),
  draft: ({ quoFlex }: RootState) => quoFlex.personDraft,
  keep: (draft: FormDraft<PersonData> | null) => QuoFlexActions.setFlexProps('personDraft', draft),
} as const;

/** Who brings a number along, as their identity card says. */
export const QuoFlexCollectDataScreen = withPageTracker(function QuoFlexCollectDataScreen() {
  const form = useKeptForm(FORM);
  const { values, faults } = form;
  const input = (field: Exclude<keyof PersonData, 'city' | 'county' | 'country'>, maxLength: number) => ({
    value: values[field],
    fault: faults[field],
    maxLength,
    onChangeText: (text: string) => form.change(field, text),
  });
  const goOn = () => {
    const { flowType, selectedFlexOffer } = store.getState().quoFlex;
    if (form.validate()) {
      const navigationScreen = flowType === PREPAID_TO_FLEX ? 'QuoFlexSummaryScreen' : 'QuoFlexDeliveryScreen';
      store.dispatch(
        QuoFlexActions.continueOnBoardingAttempt({ ...values, navigationScreen, boardingFlow: 'PORT_IN_EXPANDED' }),
      );
      store.dispatch(QuoFlexActions.setFlexProps('personData', values));
    }
    flexNewCustomerTagging.onContinuePersonalInfoButtonClick(selectedFlexOffer, flowType);
  };
  return (
    <FormStep
      steps={STEPPER_CONFIG.COLLECT_DATA_SCREEN}
      title={texts.personTitle}
      text={texts.personHelp}
      isRefused={form.isRefused}
      onContinue={goOn}
    >
      <FormInput {...input('firstName', 50)} label={flexTexts.firstName} />
      <FormInput {...input('lastName', 50)} label={flexTexts.lastName} />
      <FormInput {...input('cnp', 13)} label={texts.cnp} keyboardType="numeric" />
      <View style={styles.card}>
        <View style={styles.series}>
          <FormInput {...input('idSeries', 2)} label={texts.idSeries} />
        </View>
        <View style={styles.number}>
          <FormInput {...input('idNumber', 6)} label={texts.idNumber} keyboardType="numeric" />
        </View>
      </View>
      <FormInput {...input('addressLine', 200)} label={texts.address} />
      <PlaceFields form={form} />
      <FormInput {...input('email', 150)} label={flexTexts.email} keyboardType="email-address" />
    </FormStep>
  );
}, 'QuoFlexCollectDataScreen');

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: Spacing.tiles },
  series: { flex: 2 },
  number: { flex: 3 },
});
