import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { flexCostControlTagging } from '../../Analytics/costControlEvents';
import { Section } from '../../Components/Controls/Section';
import { FlexOfferCard } from '../../Components/Flex/FlexOfferCard';
import { useIsSettled } from '../../Components/Frame/useIsSettled';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { flexPlanTexts as texts } from '../../Localisation/flexPlanTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import type { OwnOffer } from '../../Store/prepaidOffers';
import { type FlexOffer, INITIAL_STATE, isSamePlan, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, surface } from '../../Theme/AppTheme';
import { OptionsTab } from './OptionsTab';
import { openOption } from './openOption';
import { layoutStyles, OptionsPlaceholder } from './placeholders';
import { TabScrollView } from './TabScrollView';

function openPlan(offer: FlexOffer, isMainOffer: boolean) {
  flexCostControlTagging.onSelectFlexOfferButtonClick(offer);
  store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
  rootNavigationService.navigate('QuoFlexOptionDetailsScreen', isMainOffer ? { isMainOffer } : undefined);
}

function splitPlans(catalogue: FlexOffer[], activeOffers: OwnOffer[]) {
  const own = catalogue.flatMap((plan) => activeOffers.filter((offer) => isSamePlan(offer, plan)).map(() => plan));
  return { own, others: catalogue.filter(({ id }) => !own.some((plan) => plan.id === id)) };
}

/**
 * Splits the Flex plans into the customer's own and the others. Keeps the previous result while one of the lists
 * reloads.
 */
function usePlans() {
  const catalogue = useAppSelector(({ quoFlex }) => quoFlex.flexOffers);
  const activeOffers = useAppSelector(({ topUp }) => topUp.currentOffers?.activeOffersList);
  const none: FlexOffer[] = [];
  const [plans, setPlans] = useState({ own: none, others: none, catalogue: none, activeOffers });
  if (
    activeOffers?.length &&
    catalogue.length > 0 &&
    (plans.activeOffers !== activeOffers || plans.catalogue !== catalogue)
  )
    setPlans({ ...splitPlans(catalogue, activeOffers), catalogue, activeOffers });
  return plans;
}

export function FlexOptionsTab() {
  useEffect(() => void store.dispatch(QuoFlexActions.getFlexOffersAttempt()), []);
  const { own, others } = usePlans();
  const hasPlan = useAppSelector(({ quoFlex }) => Boolean(quoFlex.quoFlexStatusData?.id));
  const hasFailed = useAppSelector(({ quoFlex, topUp }) => Boolean(quoFlex.serverError || topUp.errorCurrentOffers));
  const isLoading = useAppSelector(
    ({ quoFlex, topUp }) => quoFlex.loading || quoFlex.flexOffers === INITIAL_STATE.flexOffers || !topUp.currentOffers,
  );
  const isWaiting = isLoading && !hasFailed;
  const arePlansSettled = useIsSettled(isWaiting);
  return (
    <TabScrollView tab={1} contentContainerStyle={layoutStyles.scene}>
      {own.length > 0 ? (
        <Section title={texts.own}>
          {own.map((offer, index) => (
            <FlexOfferCard
              // biome-ignore lint/suspicious/noArrayIndexKey: the customer may have the same plan twice
              key={index}
              {...offer}
              type="secondary"
              toggleDetails
              onPress={() => openPlan(offer, true)}
            />
          ))}
        </Section>
      ) : isWaiting ? (
        <PlansPlaceholder isRed />
      ) : (
        hasFailed && <InfoCard contentText={costControlTexts.unavailable} />
      )}
      {others.length > 0 && hasPlan ? (
        <Section title={texts.others}>
          {others.map((offer) => (
            <FlexOfferCard key={offer.id} {...offer} toggleDetails onPress={() => openPlan(offer, false)} />
          ))}
        </Section>
      ) : (
        isWaiting && <PlansPlaceholder />
      )}
      {arePlansSettled ? <ExtraOptions isTvaIncluded={hasPlan} /> : <OptionsPlaceholder rows={3} />}
    </TabScrollView>
  );
}

function ExtraOptions({ isTvaIncluded }: { isTvaIncluded: boolean }) {
  const response = useAppSelector(({ topUp }) => topUp.availableOffersList);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorMessage !== null);
  const categories = response?.eligibleOptionsCategories ?? [];
  if (categories.length > 0)
    return (
      <Section title={texts.extraOptions}>
        <OptionsTab
          availableOffersSubCategory={categories}
          customFontSize={16}
          isTvaIncluded={isTvaIncluded}
          handleOptionSelect={(option) => {
            flexCostControlTagging.onSelectExtraoptionButtonClick(option);
            openOption({ ...option, isTvaIncluded });
          }}
        />
      </Section>
    );
  if (hasFailed)
    return (
      <Section title={texts.extraOptions}>
        <InfoCard contentText={costControlTexts.unavailable} />
      </Section>
    );
  return !response && <OptionsPlaceholder rows={3} />;
}

const PlansPlaceholder = ({ isRed = false }: { isRed?: boolean }) => (
  <Placeholder style={[surface, styles.place, isRed && styles.red]}>
    {[0, 1, 2].map((card) => (
      <Shimmer key={card} height={120} style={styles.card} />
    ))}
  </Placeholder>
);

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 170 },
  red: { backgroundColor: Colors.qlRed },
  card: { flex: 1 },
});
