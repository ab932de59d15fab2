import { Image } from 'expo-image';
import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { DescriptionSections } from '../../Components/Shop/DescriptionSections';
import { HideOnScrollView } from '../../Components/Shop/HideOnScrollView';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { NO_PRICE } from '../../Localisation/amounts';
import type { ServicePlan } from '../../Store/productDetails';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { BenefitLines } from './BenefitLines';

type Props = PropsWithChildren<{
  title: string;
  image: number;
  offer: ServicePlan | null;
  /** Explains the price, for example that it is monthly. */
  note: string;
  /** Shown if the offer is no longer sold. */
  fallback: ReactNode;
}>;

/** Page of a plan or a SIM card. `children` are the buttons to buy it. */
export function OfferPage({ title, image, offer, note, fallback, children }: Props) {
  const currency = ` ${offer?.salePrice?.currency}`;
  return (
    <>
      <WhiteHeader title={title} />
      <ScreenContainer>
        {offer ? (
          <HideOnScrollView contentContainerStyle={[styles.page, { paddingBottom: TAB_BAR_HEIGHT }]}>
            <View style={styles.top}>
              <Image source={image} contentFit="cover" style={styles.image} />
              <Text accessibilityRole="header" style={styles.name}>
                {offer.name}
              </Text>
            </View>
            <View style={styles.box}>
              <BenefitLines offer={offer} />
              <View style={styles.price}>
                {offer.salePrice ? (
                  <>
                    <CompactText style={styles.amount}>
                      {offer.salePrice.amount}
                      <CompactText style={styles.currency}>{currency}</CompactText>
                    </CompactText>
                    <Text style={styles.note}>{note}</Text>
                  </>
                ) : (
                  <Text style={typography.subheading}>{NO_PRICE}</Text>
                )}
              </View>
              <View style={styles.buttons}>{children}</View>
            </View>
            <DescriptionSections longDescription={offer.longDescription} />
          </HideOnScrollView>
        ) : (
          <View style={[styles.missing, { paddingBottom: TAB_BAR_HEIGHT }]}>{fallback}</View>
        )}
      </ScreenContainer>
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: Spacing.tiles },
  top: { backgroundColor: Colors.qlWhite },
  image: { width: '100%', aspectRatio: 390 / 200 },
  name: { ...typography.title, textAlign: 'center', padding: Spacing.screen },
  box: { padding: Spacing.screen, gap: Spacing.page, backgroundColor: Colors.qlWhite },
  price: { flexDirection: 'row', alignItems: 'center', gap: Spacing.box },
  amount: { ...typography.figure, color: Colors.qlRed },
  currency: { fontSize: 20 },
  note: { ...typography.note, flex: 1 },
  buttons: { gap: Spacing.tiles },
  missing: { flex: 1 },
});
