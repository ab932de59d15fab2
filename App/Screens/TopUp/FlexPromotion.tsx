import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { FlowActions } from '../../Store/flow';
import { useStoreState } from '../../Store/hooks';
import { store } from '../../Store/store';

/** Phones for Flex subscribers, as a picture of the operator's. One that can't be had leaves no gap. */
export function FlexPromotion() {
  const { showFlexPromoCostControlBanner, flexPromoCostControlBanner } = useStoreState(
    ({ flexLanding }) => flexLanding.data,
  );
  const [aspectRatio, setAspectRatio] = useState<number>();
  if (!showFlexPromoCostControlBanner || !flexPromoCostControlBanner) return null;
  return (
    <Touchable
      accessibilityLabel={costControlTexts.flexPhones}
      onPress={() => store.dispatch(FlowActions.handlePrimeEntryPoints('EshopFlexPromoList'))}
      style={!aspectRatio && styles.unknown}
    >
      <Image
        source={flexPromoCostControlBanner}
        onLoad={({ source }) => setAspectRatio(source.width / source.height)}
        style={[styles.picture, { aspectRatio }]}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', minHeight: 1, borderRadius: 6 },
  unknown: { position: 'absolute', opacity: 0 },
});
