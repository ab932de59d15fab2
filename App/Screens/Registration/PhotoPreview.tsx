import { Image, type ImageContentFit } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { IconButton } from '../../Components/Controls/IconButton';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

interface Props {
  isVisible: boolean;
  base64?: string;
  fit: ImageContentFit;
  isLoading: boolean;
  onRetake: () => void;
  onApprove: () => void;
}

export const PhotoPreview = ({ isVisible, base64, fit, isLoading, onRetake, onApprove }: Props) => (
  <Layer isVisible={isVisible} label={useAccessibilityLabels().picture} onRequestClose={() => !isLoading && onRetake()}>
    <ScreenContainer background={Colors.qlBlack} isLoading={isLoading}>
      {base64 && (
        <Image
          source={{ uri: `data:image/jpeg;base64,${base64}` }}
          cachePolicy="none" // never cache identity documents
          contentFit={fit}
          style={styles.photo}
        />
      )}
      <View style={[styles.bar, { marginBottom: useBottomInset() }]}>
        <IconButton
          label={useAccessibilityLabels().retake}
          onPress={onRetake}
          disabled={isLoading}
          style={styles.button}
        >
          <LineGlyph name="refresh" size={36} color={Colors.qlWhite} />
        </IconButton>
        <IconButton
          label={useAccessibilityLabels().approve}
          onPress={onApprove}
          disabled={isLoading}
          style={styles.button}
        >
          <LineGlyph name="check" size={36} color={Colors.qlWhite} />
        </IconButton>
      </View>
    </ScreenContainer>
  </Layer>
);

const styles = StyleSheet.create({
  photo: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: 16 },
  button: { width: 64, height: 64 },
});
