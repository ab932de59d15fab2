import { StyleSheet, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { CustomButton } from '../../App/Components/Controls/CustomButton';
import { QLButton } from '../../App/Components/Controls/QLButton';
import { Colors, Fonts } from '../../App/Theme/AppTheme';

const press = () => {};

export const Buttons = () => (
  <>
    <View>
      <ActionButton text="Plătește factura" onPress={press} />
      <ActionButton text="Plătește factura" onPress={press} disabled />
      <ActionButton text="Plătește factura" onPress={press} loading />
      <ActionButton localized screen="billing" textKey="payNow" onPress={press} loading />
      <ActionButton text="Renunță" mode="outlined" onPress={press} />
      <ActionButton text="Renunță" mode="outlined" onPress={press} disabled />
      <ActionButton
        text="Plătește cu cardul"
        mode="outlined"
        customBorderColor={Colors.qlRed}
        customTextStyle={{ color: Colors.qlRed }}
        onPress={press}
      />
      <ActionButton text="Secundar" type="secondary" onPress={press} />
      <ActionButton text="Închis" type="dark" onPress={press} />
      <ActionButton text="Ales" type="selected" onPress={press} />
      <ActionButton text="Altă opțiune" type="default" mode="outlined" onPress={press} />
      <ActionButton text="Salvează" icon={(look) => <LineGlyph name="check" {...look} />} onPress={press} />
      <ActionButton text="Continuă cu înregistrarea reprezentantului legal al firmei" onPress={press} />
      <ActionButton text="Continuă" maxWidth={180} onPress={press} />
    </View>
    <View style={styles.dark}>
      <ActionButton text="Alb" type="white" marginTop={0} onPress={press} />
      <ActionButton text="Contur alb" type="white" mode="outlined" onPress={press} />
    </View>
    <QLButton text="Un buton simplu" buttonPress={press} buttonStyle={styles.plain} textStyle={styles.plainText} />
    <CustomButton
      screen="COMMON"
      textKey="tryAgainNetwork"
      onPress={press}
      buttonStyle={styles.plain}
      textStyle={styles.plainText}
    />
  </>
);

const styles = StyleSheet.create({
  dark: { padding: 16, borderRadius: 6, backgroundColor: Colors.qlMineshaft },
  plain: { alignItems: 'center', padding: 12 },
  plainText: { ...Fonts.quorvel.bold, fontSize: 18, color: Colors.qlRed },
});
