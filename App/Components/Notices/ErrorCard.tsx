import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CompactText } from '../Controls/CompactText';
import { Touchable } from '../Controls/Touchable';

interface Props {
  message: string;
  retryText?: string;
  onRetry?: () => void;
  /** Called when the user taps the message, not the retry button. */
  onPress?: () => void;
  /** Fills the available height, as tiles do. */
  isTile?: boolean;
  minHeight?: number;
  testID?: string;
  /** Omits the white box, for use inside another one. */
  isFrameless?: boolean;
}

/** Replaces a tile or a part of a screen that failed to load. For a whole screen, use `Notice`. */
export const ErrorCard = ({
  message,
  retryText = appStrings.COMMON.tryAgainNetwork,
  onRetry,
  onPress,
  isTile,
  minHeight,
  testID,
  isFrameless,
}: Props) => (
  <View style={[!isFrameless && surface, styles.box, isTile && styles.tile, { minHeight }]}>
    <Touchable onPress={onPress} disabled={!onPress} testID={testID} style={styles.message}>
      <Image source={Images.icWarningBlack} tintColor={Colors.qlRed} style={styles.warning} />
      <CompactText style={styles.text}>{message}</CompactText>
    </Touchable>
    {onRetry && (
      <Touchable onPress={onRetry} style={styles.retry}>
        <CompactText style={styles.retryText}>{retryText}</CompactText>
        <Image source={Images.icRefresh} tintColor={Colors.qlRed} style={styles.refresh} />
      </Touchable>
    )}
  </View>
);

const styles = StyleSheet.create({
  tile: { flexGrow: 1 },
  box: { alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 8 },
  message: { alignItems: 'center', gap: 8 },
  warning: { width: 40, height: 40 },
  text: { ...typography.body, textAlign: 'center' },
  retry: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  retryText: { ...typography.note, ...Fonts.quorvel.bold, flexShrink: 1, color: Colors.qlRed },
  refresh: { width: 20, height: 20 },
});
