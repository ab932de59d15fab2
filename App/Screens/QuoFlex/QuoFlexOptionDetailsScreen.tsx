import { StyleSheet, View } from 'react-native';
import { flexStopSwitchTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FlexPlanSheet, openFlexStop, openFlexSwitch } from '../../Components/Flex/FlexPlanSheet';
import { benefits } from '../../Components/Flex/flexOffer';
import { PlanHeading } from '../../Components/Flex/PlanHeading';
import { renderBenefits } from '../../Components/Flex/renderBenefits';
import { formatEuros, NO_PRICE } from '../../Localisation/amounts';
import { flexPlanTexts as texts } from '../../Localisation/flexPlanTexts';
import { useRouteParams } from '../../Navigation/routeParams';
import { useAppSelector } from '../../Store/hooks';
import { isSamePlan } from '../../Store/quoFlex';
import { Colors, Spacing, surface } from '../../Theme/AppTheme';
import { PlanPage } from './PlanPage';

/** Details of a plan for Flex subscribers. They can end their own plan or switch to another one. */
export const QuoFlexOptionDetailsScreen = withPageTracker(function QuoFlexOptionDetailsScreen() {
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const amount = offer?.salePrice?.amount;
  return (
    <>
      <PlanPage>
        <View style={styles.card}>
          <View style={styles.heading}>
            <PlanHeading
              name={offer?.name}
              price={amount === undefined ? NO_PRICE : formatEuros(amount)}
              offer={null}
            />
          </View>
          <View style={styles.benefits}>{renderBenefits(benefits(offer))}</View>
        </View>
        <PlanActionButton />
      </PlanPage>
      <FlexPlanSheet isTracked />
    </>
  );
}, 'QuoFlexOptionDetailsScreen');

function PlanActionButton() {
  const { isMainOffer } = useRouteParams<'QuoFlexOptionDetailsScreen'>();
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const plan = useAppSelector(({ quoFlex }) => quoFlex.quoFlexStatusData);
  if (!plan?.id || !offer) return null;
  if (!isMainOffer)
    return (
      <ActionButton
        text={texts.activate(offer.name)}
        disabled={!offer.salePrice}
        onPress={() => {
          flexStopSwitchTagging.onActivateOfferButtonClick(offer);
          openFlexSwitch();
        }}
      />
    );
  return (
    isSamePlan(plan, offer) && (
      <ActionButton
        type="dark"
        text={texts.deactivate}
        onPress={() => {
          flexStopSwitchTagging.onDeactivateOfferButtonClick(offer);
          openFlexStop();
        }}
      />
    )
  );
}

const styles = StyleSheet.create({
  card: { ...surface, padding: 0, overflow: 'hidden' },
  heading: { padding: Spacing.box },
  benefits: { padding: Spacing.box, paddingVertical: 20, backgroundColor: Colors.qlConcrete },
});
