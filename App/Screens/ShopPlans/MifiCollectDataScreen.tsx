import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormInput } from '../../Components/Forms/FormInput';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing } from '../../Theme/AppTheme';

const FIELD_LABELS = {
  orbCode: texts.cableCode,
  orbFirstName: texts.cableFamilyName,
  orbLastName: texts.cableFirstName,
};
type Field = keyof typeof FIELD_LABELS;
const FIELD_NAMES = Object.keys(FIELD_LABELS) as Field[];

/** Asks ORB customers for their customer code and name, because they pay less for the router. */
export const MifiCollectDataScreen = withPageTracker(function MifiCollectDataScreen() {
  const isLoading = useAppSelector(({ cart }) => cart.loadingMifi);
  const [form, setForm] = useState<Record<Field, string>>({ orbCode: '', orbFirstName: '', orbLastName: '' });
  const [touchedFields, setTouchedFields] = useState<readonly Field[]>([]);
  const isMissing = (field: Field) => !form[field].trim();
  const confirm = () => {
    setTouchedFields(FIELD_NAMES);
    if (FIELD_NAMES.some(isMissing)) return;
    const [code, firstName, lastName] = FIELD_NAMES.map((field) => form[field].trim());
    store.dispatch(CartActions.changeMifiToOrbClientAttempt(code, firstName, lastName, false));
  };
  return (
    <>
      <WhiteHeader title={texts.routers} />
      <ScreenContainer isLoading={isLoading} background={Colors.qlWhite}>
        <KeyboardAwareContainer>
          <View style={styles.form}>
            {FIELD_NAMES.map((field) => (
              <FormInput
                key={field}
                label={FIELD_LABELS[field]}
                value={form[field]}
                error={touchedFields.includes(field) && isMissing(field) ? `${field}.field.empty` : null}
                onChangeText={(text) => {
                  setForm({ ...form, [field]: text });
                  setTouchedFields([...touchedFields, field]);
                }}
              />
            ))}
            <ActionButton text={texts.continue} onPress={confirm} />
          </View>
        </KeyboardAwareContainer>
      </ScreenContainer>
    </>
  );
}, 'MifiCollectDataScreen');

const styles = StyleSheet.create({ form: { paddingHorizontal: Spacing.screen, paddingBottom: Spacing.screen } });
