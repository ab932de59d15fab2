import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { costControlTagging, flexCostControlTagging } from '../../Analytics/costControlEvents';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Chevron } from '../../Components/Controls/Chevron';
import { CompactText } from '../../Components/Controls/CompactText';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { ProgressBarComponent } from '../../Components/Controls/ProgressBarComponent';
import { Touchable } from '../../Components/Controls/Touchable';
import { openFlexStop } from '../../Components/Flex/FlexPlanSheet';
import { formatEuros } from '../../Localisation/amounts';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import type { OfferBalance, OwnOffer } from '../../Store/prepaidOffers';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { formatBalance } from './amounts';
import { BENEFIT_ICONS } from './Benefits';
import { DeactivateButton, type OfferDeactivation } from './DeactivateButton';
import { DetailRow, formatShortDate } from './DetailRow';

export interface OfferCardProps {
  offer: OwnOffer;
  isFlexUser: boolean;
  isOpen: boolean;
  onToggle: () => void;
  onDeactivate: (deactivation: OfferDeactivation) => void;
}

export function ActiveService({ offer, isFlexUser, isOpen, onToggle, onDeactivate }: OfferCardProps) {
  const toggle = () => {
    onToggle();
    const tagging = isFlexUser ? flexCostControlTagging : costControlTagging;
    if (isOpen) tagging.onShowLessClick();
    else tagging.onShowMoreClick();
  };
  return (
    <View style={[surface, styles.card]}>
      <View>
        <Text style={styles.active}>{texts.active}</Text>
        <Text style={typography.heading}>{offer.offerName}</Text>
      </View>
      {(offer.balances ?? []).map((balance, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two balances may have the same type
        <Balance key={i} {...balance} />
      ))}
      <View style={styles.line} />
      <DetailRow label={texts.price} value={offer.offerPrice !== undefined && formatEuros(offer.offerPrice)} />
      <Expandable isOpen={isOpen}>
        <View style={styles.details}>
          <Details offer={offer} isFlexUser={isFlexUser} onDeactivate={onDeactivate} />
        </View>
      </Expandable>
      <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.toggle}>
        <Text style={styles.link}>{isOpen ? texts.showLess : texts.showMore}</Text>
        <Chevron isUp={isOpen} />
      </Touchable>
    </View>
  );
}

function Balance(balance: OfferBalance) {
  const { balanceType = '', balanceDescription = '' } = balance;
  const { text, percent } = formatBalance(balance);
  return (
    <View style={styles.balance}>
      <View style={styles.iconBox}>
        {BENEFIT_ICONS[balanceType] && <Image source={BENEFIT_ICONS[balanceType]} style={styles.icon} />}
      </View>
      <View style={styles.amounts}>
        <View style={styles.row}>
          <Text style={[typography.body, styles.description]}>{balanceDescription}</Text>
          <CompactText maxFontScale={2} style={styles.amount}>
            {text}
          </CompactText>
        </View>
        {percent !== undefined && <ProgressBarComponent progress={percent} label={balanceDescription} />}
      </View>
    </View>
  );
}

function Details({ offer, isFlexUser, onDeactivate }: Pick<OfferCardProps, 'offer' | 'isFlexUser' | 'onDeactivate'>) {
  const { isNational, isOpenOffer, period, startDate, endDate } = offer;
  const plan = useAppSelector(({ quoFlex }) => quoFlex.quoFlexStatusData);
  const isOwnPlan = plan !== null && String(plan.offerId) === String(offer.offerId);
  return (
    <>
      {isNational && !isOpenOffer && (
        <>
          <Text style={typography.body}>{texts.roamingNeedsOffer}</Text>
          <ActionButton
            text={texts.changeOffer}
            marginTop={0}
            onPress={() => {
              rootNavigationService.navigate('RoamingScreen');
              costControlTagging.onChangeOfferClick();
            }}
          />
        </>
      )}
      {isFlexUser && isOpenOffer ? (
        <Renewal offer={offer} isOwnPlan={isOwnPlan} />
      ) : (
        <>
          <DetailRow label={texts.duration} value={texts.days(period)} />
          <DetailRow label={texts.activeSince} value={startDate && formatShortDate(startDate)} />
          <DetailRow label={texts.endsOn} value={endDate && formatShortDate(endDate)} />
        </>
      )}
      <DeactivateButton
        offer={offer}
        onPress={onDeactivate}
        onStopRenewal={costControlTagging.onStopRecurrenceOfferClick}
      />
      {isOwnPlan && plan.id !== undefined && (
        <ActionButton text={texts.deactivate} type="dark" marginTop={0} onPress={openFlexStop} />
      )}
    </>
  );
}

/** When the Flex plan is paid next, or when it ends if it doesn't renew. */
function Renewal({ offer: { endDate }, isOwnPlan }: { offer: OwnOffer; isOwnPlan: boolean }) {
  const { scheduleCycle, nextRunDate } = useAppSelector(({ quoFlex }) => quoFlex.quoFlexStatusData) ?? {};
  const lines = isOwnPlan
    ? [
        scheduleCycle !== undefined && texts.renewsEvery(scheduleCycle),
        nextRunDate && texts.nextPayment(formatShortDate(nextRunDate)),
      ]
    : [endDate && [texts.planEndsOn(formatShortDate(endDate))], texts.renewalIsOff];
  return lines.map(
    (parts) =>
      parts && (
        <Text key={parts.join('')} style={typography.body}>
          <PartlyBold parts={parts} />
        </Text>
      ),
  );
}

const { bold } = Fonts.quorvel;

const styles = StyleSheet.create({
  card: { gap: Spacing.tiles, paddingBottom: 0 },
  active: { ...typography.note, ...bold, color: Colors.qlForest },
  balance: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  iconBox: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: Colors.qlConcrete,
  },
  icon: { width: 24, height: 24 },
  amounts: { flex: 1, gap: 6 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.tiles },
  description: { flexShrink: 1 },
  amount: { ...typography.body, ...bold, color: Colors.qlRed },
  line: { height: 1, backgroundColor: Colors.qlLilyWhite },
  details: { gap: Spacing.tiles },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 48,
    marginHorizontal: -Spacing.box,
    borderTopWidth: 1,
    borderTopColor: Colors.qlLilyWhite,
  },
  link: { ...typography.body, ...bold },
});
