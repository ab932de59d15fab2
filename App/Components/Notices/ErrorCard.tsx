import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { Touchable } from '../Controls/Touchable';
import { TileText } from '../Tiles/TileText';

interface Props {
  message: string;
  retryText?: string;
  onRetry?: () => void;
  /** A press on the tile beside the retry: it leads on though there is nothing to show. */
  onPress?: () => void;
  /** It fills the place it stands in, however high, as tiles do. */
  isTile?: boolean;
  minHeight?: number;
  testID?: string;
  /** It stands in a box already. */
  isFrameless?: boolean;
}

/** Stands in the place of a tile or a part of a page that could not be loaded. A whole screen has a `Notice`. */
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
      <TileText style={styles.text}>{message}</TileText>
    </Touchable>
    {onRetry && (
      <Touchable onPress={onRetry} style={styles.retry}>
        <TileText style={styles.retryText}>{retryText}</TileText>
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
