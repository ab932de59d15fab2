import { StyleSheet, Text, View } from 'react-native';
import { topUpOtherNumberTagging, topUpTagging } from '../../Analytics/topUpEvents';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { OutlinedTextInput } from '../Forms/OutlinedTextInput';
import { PartlyBold } from './PartlyBold';
import type { SheetBodyProps } from './sheetBody';

const CODE_LENGTH = 14;

/** A top-up code from a shop. */
export function VoucherForm({ form }: SheetBodyProps) {
  const { isOtherNumber, values, code, setCode } = form;
  const topUp = () => {
    store.dispatch(TopUpActions.topUpScratchCardAttempt(code, isOtherNumber ? values.phoneNumberFAF : null));
    (isOtherNumber ? topUpOtherNumberTagging : topUpTagging).onRechargeWithVoucherButtonClick();
  };
  return (
    <View style={styles.form}>
      <Text accessibilityRole="header" style={typography.heading}>
        {texts.enterCode}
      </Text>
      <Text style={[typography.body, styles.about]}>
        <PartlyBold parts={texts.aboutCode} />
      </Text>
      <View style={styles.field}>
        <OutlinedTextInput
          label={texts.codeField}
          value={code}
          onChangeText={setCode}
          keyboardType="numeric"
          maxLength={CODE_LENGTH}
        />
      </View>
      <ActionButton text={texts.topUp} disabled={code.length !== CODE_LENGTH} onPress={topUp} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1 },
  about: { marginTop: 12 },
  field: { flexGrow: 1 },
});
