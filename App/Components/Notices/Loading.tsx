import { StyleSheet } from 'react-native';
import payment from '../../Images/Animations/payment.json';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { LocalizedText } from '../Controls/LocalizedText';
import { Lottie } from '../Frame/lazyLibraries';
import { ReadAloud } from './ReadAloud';

/** Shown while a payment is being processed. */
export const Loading = () => (
  <ReadAloud isTemporary style={styles.column}>
    <Lottie source={payment} autoPlay loop style={styles.animation} />
    <LocalizedText screen="billing" textKey="performPayment" textStyle={styles.text} />
  </ReadAloud>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', marginVertical: 32 },
  animation: { width: 150, height: 150 },
  text: { ...Fonts.quorvel.light, marginVertical: 32, textAlign: 'center', fontSize: 24, color: Colors.qlMineshaft },
});
