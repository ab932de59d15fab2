import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IconButton } from '../../Components/Controls/IconButton';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { cartTexts as texts } from '../../Localisation/cartTexts';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Fonts, growingItem, Spacing, surface, typography } from '../../Theme/AppTheme';

export function Voucher() {
  const [code, setCode] = useState('');
  const appliedCode = useAppSelector(({ cart }) => cart.voucherCode);
  const isApplying = useAppSelector(({ cart }) => cart.loadingVoucher);
  const fontScale = useFontScale();
  const apply = () => store.dispatch(CartActions.applyVoucherAndRefreshCartAttempt(code.trim()));

  if (appliedCode) {
    const remove = () => {
      setCode('');
      store.dispatch(CartActions.deleteVoucherAndRefreshCartAttempt(appliedCode));
    };
    return (
      <View style={[surface, styles.row, styles.applied]}>
        <Text style={[typography.body, styles.fill]}>
          {texts.voucherApplied}
          {'\n'}
          <Text style={Fonts.quorvel.bold}>{appliedCode}</Text>
        </Text>
        <IconButton label={texts.removeVoucher} onPress={remove}>
          <LineGlyph name="close" color={Colors.qlMineshaft} />
        </IconButton>
      </View>
    );
  }
  return (
    <View style={[styles.row, styles.wrapping]}>
      <View style={[growingItem, { flexBasis: FIELD_WIDTH * fontScale }]}>
        <OutlinedTextInput
          label={texts.voucher}
          value={code}
          onChangeText={setCode}
          maxLength={20}
          autoCorrect={false}
          marginTop={0}
          returnKeyType="done"
          onSubmitEditing={() => code.trim() && !isApplying && apply()}
        />
      </View>
      <View style={[styles.button, { width: BUTTON_WIDTH * fontScale }]}>
        <ActionButton
          text={texts.applyVoucher}
          type="secondary"
          mode="outlined"
          height={56}
          marginTop={0}
          loading={isApplying}
          onPress={apply}
        />
      </View>
    </View>
  );
}

const FIELD_WIDTH = 140;
const BUTTON_WIDTH = 120;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  applied: { minHeight: 56, paddingVertical: 6, paddingRight: 4 },
  fill: { flex: 1 },
  wrapping: { flexWrap: 'wrap' }, // with large text, the button is below the field
  button: { maxWidth: '100%' },
});
