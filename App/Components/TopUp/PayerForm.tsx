import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { topUpTagging } from '../../Analytics/topUpEvents';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { useStoreState } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { openBody, type SheetBodyProps } from './sheetBody';
import { TopUpInput } from './TopUpInput';
import type { TopUpField } from './useTopUpForm';

const NAMES: TopUpField[] = ['topUpLastName', 'topUpFirstName'];

/** Who pays. Without a password the gateway knows nobody by name. */
export function PayerForm({ form }: SheetBodyProps) {
  const hasNames = useStoreState(({ auth }) => auth.user?.isSeamless === true);
  const { begin, values, validate } = form;
  useEffect(() => begin(hasNames ? ['topUpEmail', ...NAMES] : ['topUpEmail']), [begin, hasNames]);
  const proceed = () => {
    if (!validate()) return;
    topUpTagging.onContinuePersonalDataButtonClick();
    store.dispatch(TopUpActions.setTopUpProps('spinnerLoading', false));
    openBody('topUp');
    store.dispatch(TopUpActions.setTopUpProps('isTopUpDataEdit', false));
  };
  const isEmpty = !values.topUpEmail && (!hasNames || NAMES.every((name) => !values[name]));
  return (
    <View style={styles.form}>
      <Text accessibilityRole="header" style={typography.heading}>
        {texts.enterData}
      </Text>
      <View style={styles.fields}>
        {hasNames && (
          <>
            <TopUpInput form={form} field="topUpLastName" label={texts.lastName} maxLength={50} />
            <TopUpInput form={form} field="topUpFirstName" label={texts.firstName} maxLength={50} />
          </>
        )}
        <TopUpInput form={form} field="topUpEmail" label={texts.email} maxLength={150} keyboardType="email-address" />
      </View>
      <ActionButton text={texts.continue} disabled={isEmpty} onPress={proceed} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1 },
  fields: { flexGrow: 1 },
});
