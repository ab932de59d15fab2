import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { flexCostControlTagging } from '../../Analytics/costControlEvents';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { appStrings } from '../../Localisation/appStrings';
import { openTopUp } from '../../Store/topUpSheet';
import { Colors, RED_GRADIENT, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

const texts = appStrings.FLEX_SELF_CARE;

function pay() {
  flexCostControlTagging.onPayGracePeriodButtonClick();
  openTopUp('quoFlexManualPayment', { kind: 'Flex plan' });
}

export const ExpiredPlan = () => (
  <LinearGradient colors={RED_GRADIENT} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.card}>
    <View style={styles.row}>
      <Image source={Images.icWarningWhite} style={styles.icon} />
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={[typography.subheading, styles.white]}>
          {texts.gracePeriodTitle}
        </Text>
        <Text style={[typography.body, styles.white]}>{texts.gracePeriodText}</Text>
      </View>
    </View>
    <ActionButton text={texts.gracePeriodAction} type="white" marginTop={0} onPress={pay} />
  </LinearGradient>
);

const styles = StyleSheet.create({
  card: { gap: Spacing.box, padding: Spacing.box, borderRadius: 6 },
  row: { flexDirection: 'row', gap: Spacing.tiles },
  icon: { width: 32, height: 32 },
  texts: { flex: 1, gap: 4 },
  white: { color: Colors.qlWhite },
});
