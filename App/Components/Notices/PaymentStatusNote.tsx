import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useIsLayerVisible } from 'rn-qlx-foundation/Components/openLayers';
import { paymentStatusTexts } from '../../Localisation/paymentStatusTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { NOTICE_STYLES } from './Notice';
import { useScreenReaderAnnouncement } from './useReadAloud';

interface Props {
  /** The payment's key in `Store/paymentLog.ts`. */
  paymentKey: string;
  /** Replaces texts, for actions that aren't payments. */
  texts?: Partial<typeof paymentStatusTexts>;
  marginTop?: number;
}

const STATUS_STYLES = {
  running: NOTICE_STYLES.information,
  done: NOTICE_STYLES.success,
  unanswered: { icon: Images.icWarningBlack, color: Colors.qlFireBush, backgroundColor: Colors.qlLightOrange },
};

/** Note next to a pay button: the payment is running, was made a few minutes ago, or may have been made. */
export function PaymentStatusNote({ paymentKey, texts, marginTop }: Props) {
  const status = usePaymentStatus(paymentKey);
  const text = status ? { ...paymentStatusTexts, ...texts }[status] : '';
  // Not while a sheet above shows how the payment is going.
  useScreenReaderAnnouncement(useIsLayerVisible() ? '' : text);
  if (!status) return null;
  const { icon, color, backgroundColor } = STATUS_STYLES[status];
  return (
    <View accessibilityRole="alert" style={[styles.note, { backgroundColor, marginTop }]}>
      <Image source={icon} tintColor={color} style={styles.icon} />
      <Text style={[typography.note, styles.text]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    marginBottom: Spacing.tiles,
    padding: Spacing.tiles,
    borderRadius: 6,
  },
  icon: { width: 24, height: 24 },
  text: { flex: 1, color: Colors.qlMineshaft },
});
