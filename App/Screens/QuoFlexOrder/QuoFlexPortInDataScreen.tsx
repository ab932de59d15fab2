import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { flexNewCustomerTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { Touchable } from '../../Components/Controls/Touchable';
import { ChoiceField } from '../../Components/Forms/ChoiceField';
import { FieldErrorMessage, FormInput } from '../../Components/Forms/FormInput';
import { type Errors, hasErrors } from '../../Components/Forms/getFieldError';
import { trimTexts } from '../../Components/Forms/trimTexts';
import { getContactNumber } from '../../Customer/appUser';
import { toNationalNumber } from '../../Customer/msisdn';
import {
  OPERATORS,
  OPERATORS_DETAILS_POSTPAY,
  OPERATORS_DETAILS_PREPAY,
  portInTexts as texts,
} from '../../Localisation/portInTexts';
import { useAppSelector } from '../../Store/hooks';
import { PORT_IN, type PortInData, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';
import { FormStepLayout } from './FormStepLayout';
import { STEPPER_CONFIG } from './steps';
import { validateForm, validateInput } from './validation';

/** Field that identifies the number at the other operator. */
const IDENTIFIER_FIELDS = {
  prepaid: { field: 'simSerialNumber', maxLength: 20, keyboardType: 'numeric', details: OPERATORS_DETAILS_PREPAY },
  subscription: {
    field: 'clientOperatorCode',
    maxLength: 50,
    keyboardType: 'default',
    autoCorrect: false,
    details: OPERATORS_DETAILS_POSTPAY,
  },
} as const;

const trackPortInClick = (
  event: 'onPlanButtonClick' | 'onPrepaidSimButtonClick' | 'onContinuePortInInfoButtonClick',
) => {
  const { selectedFlexOffer, flowType } = store.getState().quoFlex;
  flexNewCustomerTagging[event](selectedFlexOffer, flowType);
};

function savePortInData(values: PortInData, isPrepaid: boolean) {
  store.dispatch(QuoFlexActions.setFlexProps('portInData', values));
  store.dispatch(QuoFlexActions.setFlexProps('migratedNoType', isPrepaid));
}

export const QuoFlexPortInDataScreen = withPageTracker(function QuoFlexPortInDataScreen() {
  const number = useAppSelector(({ auth }) => toNationalNumber(getContactNumber(auth.user)));
  const [values, setValues] = useState(() => store.getState().quoFlex.portInData);
  const [isPrepaid, setPrepaid] = useState(() => store.getState().quoFlex.migratedNoType);
  const [errors, setErrors] = useState<Errors>({});
  const latest = useRef({ values, isPrepaid });
  latest.current = { values, isPrepaid };
  // Save on unmount, so that nothing is lost if the user returns to an earlier step.
  useEffect(() => () => savePortInData(latest.current.values, latest.current.isPrepaid), []);

  const { actualOperator } = values;
  const operator = OPERATORS.find(({ value }) => value === actualOperator);
  const { field, details, ...input } = IDENTIFIER_FIELDS[isPrepaid ? 'prepaid' : 'subscription'];
  const changeField = (name: keyof PortInData, value: string) => {
    setValues({ ...values, [name]: value });
    setErrors({ ...errors, [name]: validateInput(name, value) });
  };
  const selectNumberType = (nextIsPrepaid: boolean) => {
    if (nextIsPrepaid !== isPrepaid) setErrors({});
    setPrepaid(nextIsPrepaid);
    trackPortInClick(nextIsPrepaid ? 'onPrepaidSimButtonClick' : 'onPlanButtonClick');
  };
  const handleContinue = () => {
    const data = trimTexts(values);
    const newErrors = validateForm(data, ['actualOperator', field]);
    setErrors(newErrors);
    if (!hasErrors(newErrors)) {
      store.dispatch(
        QuoFlexActions.continueOnBoardingAttempt({
          ...data,
          migratedNumberType: isPrepaid ? 'PREPAY' : 'POSTPAY',
          navigationScreen: 'QuoFlexCollectDataScreen',
          boardingFlow: PORT_IN,
        }),
      );
      savePortInData(data, isPrepaid);
    }
    trackPortInClick('onContinuePortInInfoButtonClick');
  };

  return (
    <FormStepLayout
      steps={STEPPER_CONFIG.PORT_IN_DATA}
      title={texts.title}
      text={<PartlyBold parts={[texts.help[0], number, texts.help[1]]} />}
      hint={texts.check}
      hasErrors={hasErrors(errors)}
      onContinue={handleContinue}
    >
      <Text style={styles.question}>{texts.service}</Text>
      <View accessibilityRole="radiogroup" style={styles.boxes}>
        <NumberTypeOption text={texts.subscription} isChosen={!isPrepaid} onPress={() => selectNumberType(false)} />
        <NumberTypeOption text={texts.prepaidSim} isChosen={isPrepaid} onPress={() => selectNumberType(true)} />
      </View>
      <ChoiceField
        label={texts.operator}
        title={texts.operator}
        value={actualOperator && operator?.label}
        placeholder={OPERATORS[0].label}
        hasError={!!errors.actualOperator}
        items={OPERATORS}
        keyOf={({ value }) => value}
        rowOf={({ label }) => ({ title: label })}
        selectedKey={actualOperator}
        onChoose={({ value }) => changeField('actualOperator', value)}
      />
      <FieldErrorMessage error={errors.actualOperator} />
      <FormInput
        key={field}
        {...input}
        label={details[actualOperator].label}
        value={values[field]}
        error={errors[field]}
        onChangeText={(text) => changeField(field, text)}
      />
      {details[actualOperator].details !== '' && <Text style={styles.details}>{details[actualOperator].details}</Text>}
    </FormStepLayout>
  );
}, 'QuoFlexPortInDataScreen');

function NumberTypeOption({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress: () => void }) {
  const width = useScreenWidth();
  const isLarge = useFontScale() > MAX_ROW_FONT_SCALE;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.box, { width: isLarge ? '100%' : width / 2.6 }, isChosen && styles.chosen]}
    >
      <Text style={[styles.boxText, isChosen && Fonts.quorvel.bold]}>{text}</Text>
    </Touchable>
  );
}

const MAX_ROW_FONT_SCALE = 1.3;

const styles = StyleSheet.create({
  question: { ...typography.subheading, marginTop: Spacing.box },
  boxes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: Spacing.tiles,
    marginTop: Spacing.tiles,
  },
  box: {
    minHeight: 88,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 9,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.qlSteel,
  },
  chosen: { padding: 8, borderWidth: 2, borderColor: Colors.qlBlueLagoon },
  boxText: { ...typography.body, textAlign: 'center' },
  details: { ...typography.note, marginTop: 8 },
});
