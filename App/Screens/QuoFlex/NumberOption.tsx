import { Image } from 'expo-image';
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { useAppSelector } from '../../Store/hooks';
import { type FlexFlow, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { surface, typography } from '../../Theme/AppTheme';

type Props = PropsWithChildren<{
  image: number;
  title: string;
  text: string;
  disabled?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}>;

export function NumberOption({ image, title, text, disabled, isBusy, onPress, children }: Props) {
  const isPriced = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer?.salePrice !== undefined);
  return (
    <View style={styles.way}>
      <Image source={image} style={styles.icon} />
      <Text accessibilityRole="header" style={[typography.subheading, styles.centred]}>
        {title}
      </Text>
      <Text style={[typography.body, styles.centred]}>{text}</Text>
      {children}
      <ActionButton
        localized
        screen="FLEX"
        textKey="continue"
        marginTop={8}
        disabled={disabled || !isPriced}
        loading={isBusy}
        onPress={onPress}
      />
    </View>
  );
}

export function addPlanToCart(flowType: FlexFlow) {
  const skuId = store.getState().quoFlex.selectedFlexOffer?.defaultSku?.id;
  store.dispatch(QuoFlexActions.setFlexProps('flowType', flowType));
  store.dispatch(QuoFlexActions.addToCartFlexAttempt({ skuId, flowType }));
}

const styles = StyleSheet.create({
  way: { ...surface, alignItems: 'center', gap: 8 },
  icon: { width: 64, height: 64 },
  centred: { textAlign: 'center' },
});
