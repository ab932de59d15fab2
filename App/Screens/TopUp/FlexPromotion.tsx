import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { FlowActions } from '../../Store/flow';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors } from '../../Theme/AppTheme';

/** Width divided by height, until the image has loaded. */
const DEFAULT_ASPECT_RATIO = 3;

export function FlexPromotion() {
  const { showFlexPromoCostControlBanner, flexPromoCostControlBanner } = useAppSelector(
    ({ flexLanding }) => flexLanding.data,
  );
  const [aspectRatio, setAspectRatio] = useState(DEFAULT_ASPECT_RATIO);
  const [hasImageFailed, setImageFailed] = useState(false);
  if (!showFlexPromoCostControlBanner || !flexPromoCostControlBanner || hasImageFailed) return null;
  return (
    <Touchable
      accessibilityLabel={costControlTexts.flexPhones}
      onPress={() => store.dispatch(FlowActions.handlePrimeEntryPoints('EshopFlexPromoList'))}
    >
      <Image
        source={flexPromoCostControlBanner}
        contentFit="fill" // otherwise Android reports the displayed size, and reloads the image when it changes
        onLoad={({ source }) => setAspectRatio(source.width / source.height || DEFAULT_ASPECT_RATIO)}
        onError={() => setImageFailed(true)}
        style={[styles.image, { aspectRatio }]}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  image: { width: '100%', borderRadius: 6, backgroundColor: Colors.qlLilyWhite },
});
