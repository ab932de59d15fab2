import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { createPlanCardTracker } from '../../Analytics/flexCheckout';
import { formatEuros, NO_PRICE } from '../../Localisation/amounts';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Touchable } from '../Controls/Touchable';
import { HtmlText } from '../Frame/lazyLibraries';
import { openLink } from '../Web/openLink';
import { flexImages } from './flexImages';
import { benefits } from './flexOffer';
import { PlanHeading } from './PlanHeading';
import { renderBenefits } from './renderBenefits';
import { usePromotions } from './usePromotions';

interface Props {
  screen: 'productScreen' | 'cartScreen' | 'summaryScreen';
  /** Name of the plan. */
  title?: string;
  amount?: number | string;
}

/** The selected plan. Expands to show its benefits. */
export function ExpandableFlexOfferCard({ screen, title, amount }: Props) {
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const voucher = useAppSelector(({ flexLanding }) => flexLanding.data.flexVoucherDetails);
  const { hasVoucher } = usePromotions();
  const [isOpen, setOpen] = useState(false);
  const [trackToggle] = useState(() => createPlanCardTracker(screen));
  const toggle = () => {
    setOpen(!isOpen);
    trackToggle();
  };
  return (
    <View style={styles.card}>
      <Touchable
        onPress={toggle}
        aria-expanded={isOpen}
        accessibilityLabel={title ? undefined : flexTexts.name}
        style={styles.header}
        pressedStyle={{ opacity: 0.7, transform: [] }}
      >
        <PlanHeading
          name={title}
          price={amount === undefined ? title && NO_PRICE : formatEuros(amount)}
          offer={offer}
          arrow={isOpen ? 'arrow-up' : 'arrow-down'}
        />
      </Touchable>
      <Expandable isOpen={isOpen}>
        <View style={styles.benefits}>{renderBenefits(benefits(offer))}</View>
      </Expandable>
      {hasVoucher && (
        <View>
          <View style={styles.bar} />
          <Text style={styles.plus}>+</Text>
          <View style={styles.voucher}>
            <Image source={flexImages.voucher} style={styles.icon} />
            <Text style={styles.voucherTitle}>{voucher?.voucherTitle}</Text>
          </View>
          <Expandable isOpen={isOpen}>
            <View style={styles.voucherContent}>
              <HtmlText html={voucher?.voucherContent ?? ''} style={typography.body} onLinkPress={openLink} />
            </View>
          </Expandable>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...surface, padding: 0 },
  header: { padding: Spacing.box },
  benefits: { padding: Spacing.box, paddingVertical: 20, backgroundColor: Colors.qlConcrete },
  bar: { height: 1, marginTop: 18, marginHorizontal: Spacing.box, backgroundColor: Colors.qlSlightGrey },
  plus: {
    ...typography.title,
    position: 'absolute',
    top: 3,
    alignSelf: 'center',
    paddingHorizontal: 10,
    color: Colors.qlRed,
    backgroundColor: Colors.qlWhite,
  },
  voucher: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: Spacing.box, paddingTop: 22 },
  icon: { width: 34, height: 34 },
  voucherTitle: { ...typography.heading, flex: 1, color: Colors.qlRed },
  voucherContent: { paddingHorizontal: Spacing.box, paddingBottom: Spacing.box },
});
