import { type PropsWithChildren, useState } from 'react';
import { Text, View } from 'react-native';
import { FlexPlanSheet } from '../../Components/Flex/FlexPlanSheet';
import { useIsSettled } from '../../Components/Frame/useIsSettled';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { useAppSelector, useIsFlexUser } from '../../Store/hooks';
import type { OwnOffer } from '../../Store/prepaidOffers';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';
import { ActiveExtraOption } from './ActiveExtraOption';
import { ActiveService } from './ActiveService';
import { Benefits } from './Benefits';
import type { OfferDeactivation } from './DeactivateButton';
import { DeactivateOfferSheet } from './DeactivateOfferSheet';
import { ExpiredPlan } from './ExpiredPlan';
import { FlexPromotion } from './FlexPromotion';
import { groupOffers } from './grouping';
import { layoutStyles, SectionPlaceholder } from './placeholders';
import { TabScrollView } from './TabScrollView';

const texts = appStrings.TOP_UP_COST_CONTROL_TAB;

/** Identifies the cards after a reload, also if the API returns the same offer twice. */
function getCardKeys(offers: readonly OwnOffer[]) {
  const names = offers.map(({ offerId, startDate }) => `${offerId} ${startDate}`);
  return names.map((name, i) => `${name} ${names.indexOf(name) === i ? '' : i}`);
}

/** Returns the props of each offer's card. Open cards stay open after a reload. */
function useCards(offers: readonly OwnOffer[]) {
  const [openCards, setOpenCards] = useState<Record<string, boolean>>({});
  return getCardKeys(offers).map((key, i) => ({
    key,
    offer: offers[i],
    isOpen: openCards[key] ?? false,
    onToggle: () => setOpenCards({ ...openCards, [key]: !openCards[key] }),
  }));
}

export function CostControlTab() {
  const isFlexUser = useIsFlexUser();
  const hasExpired = useAppSelector(({ quoFlex }) => Boolean(quoFlex.quoFlexStatusData?.gracePeriod));
  const [deactivation, setDeactivation] = useState<OfferDeactivation & { isSheetOpen: boolean }>();
  return (
    <>
      <TabScrollView tab={0} contentContainerStyle={layoutStyles.scene}>
        {isFlexUser && <FlexPromotion />}
        {isFlexUser && (hasExpired ? <ExpiredPlan /> : <UnknownPlan />)}
        <Summary />
        <ActiveOffers
          isFlexUser={isFlexUser}
          onDeactivate={(offer) => setDeactivation({ ...offer, isSheetOpen: true })}
        />
      </TabScrollView>
      <DeactivateOfferSheet
        isVisible={deactivation?.isSheetOpen ?? false}
        deactivation={deactivation}
        onClose={() => setDeactivation(deactivation && { ...deactivation, isSheetOpen: false })}
      />
      <FlexPlanSheet />
    </>
  );
}

/** Shown if the Flex plan failed to load, because it may be due for payment. */
function UnknownPlan() {
  const isUnknown = useAppSelector(({ quoFlex }) => quoFlex.hasPlanFailed);
  const load = () => store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
  return isUnknown && <ErrorCard message={costControlTexts.unknownPlan} onRetry={load} />;
}

function Summary() {
  const response = useAppSelector(({ topUp }) => topUp.aggregatedBenefits);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorAggregatedBenefits !== null);
  const benefits = response?.currentExtraoptions?.extendedBalanceList ?? [];
  if (hasFailed) return <Section title={texts.summaryTitle} />;
  if (!response) return <SectionPlaceholder height={170} bars={['100%', '100%', '100%']} />;
  if (benefits.length === 0) return null;
  return (
    <Section title={texts.summaryTitle}>
      <Benefits benefits={benefits} />
    </Section>
  );
}

interface ActiveOffersProps {
  isFlexUser: boolean;
  onDeactivate: (deactivation: OfferDeactivation) => void;
}

function ActiveOffers(props: ActiveOffersProps) {
  const response = useAppSelector(({ topUp }) => topUp.currentOffers);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorCurrentOffers !== null);
  const isSummaryLoading = useAppSelector(
    ({ topUp }) => !topUp.aggregatedBenefits && topUp.errorAggregatedBenefits === null,
  );
  const isSummarySettled = useIsSettled(isSummaryLoading);
  const { services, extraOptions } = groupOffers(response?.activeOffersList);
  const serviceCards = useCards(services);
  const extraOptionCards = useCards(extraOptions);
  if (!isSummarySettled || (!response && !hasFailed))
    return <SectionPlaceholder height={300} bars={['50%', '100%', '100%', '100%', '100%', '50%']} />;
  if (!response)
    return (
      <>
        <Section title={texts.tabTitle} />
        <Section isMinor title={texts.extraoptionsTitle} />
      </>
    );
  return (
    <>
      {serviceCards.length > 0 && (
        <Section title={texts.tabTitle}>
          {serviceCards.map(({ key, ...card }) => (
            <ActiveService key={key} {...props} {...card} />
          ))}
        </Section>
      )}
      {extraOptionCards.length > 0 && (
        <Section isMinor title={texts.extraoptionsTitle}>
          {extraOptionCards.map(({ key, ...card }) => (
            <ActiveExtraOption key={key} {...props} {...card} />
          ))}
        </Section>
      )}
    </>
  );
}

/** Without children, shows that the content is unavailable. */
const Section = ({ title, isMinor, children }: PropsWithChildren<{ title: string; isMinor?: boolean }>) => (
  <View style={layoutStyles.section}>
    <Text
      accessibilityRole="header"
      style={isMinor ? [typography.subheading, { color: Colors.qlSteel }] : typography.heading}
    >
      {title}
    </Text>
    {children ?? <InfoCard contentText={costControlTexts.unavailable} />}
  </View>
);
