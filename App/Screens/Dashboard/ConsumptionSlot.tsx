import { View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { getUserVisitorType, isQuoFlexUserCheck } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { useAppSelector } from '../../Store/hooks';
import { ConsumptionCarousel } from './ConsumptionCarousel';
import { getRenewaleDays } from './consumption';
import { layoutStyles } from './layout';
import { loadDashboard } from './loadDashboard';
import { ConsumptionPlaceholder } from './Placeholders';
import { getConsumptionTarget } from './targets';
import type { TilesProps } from './tilesProps';

export function ConsumptionSlot({ user, content, openTarget }: TilesProps) {
  const isLoading = useAppSelector(({ dashboard }) => dashboard.loading !== false);
  const profile = useAppSelector(({ dashboard }) => dashboard.profile);
  const costControl = useAppSelector(({ dashboard }) => dashboard.costControl);
  const balances = (costControl || undefined)?.currentExtraoptions?.shortBalanceList ?? [];
  const flexPlan = useFlexPlan(user);
  if (!content || (balances.length === 0 && isLoading)) return <ConsumptionPlaceholder />;

  const openDetails = () => openTarget(getConsumptionTarget(user, content.topup?.isNewTopUpOn ?? false));
  if (balances.length === 0)
    return (
      <View style={layoutStyles.page}>
        <ErrorCard
          isTile
          message={appStrings.dashboard.ShortBalanceListError}
          retryText={appStrings.COMMON.tryAgain}
          onRetry={loadDashboard}
          onPress={openDetails}
          testID="dashboard-NavigateServicesTale"
        />
      </View>
    );
  return (
    <ConsumptionCarousel
      balances={balances}
      customerType={user.legacyRole?.qlCustomerType}
      renewalDays={flexPlan === 'is unknown' ? 0 : getRenewaleDays(profile?.billCycleDate)}
      isGracePeriod={flexPlan === 'has expired'}
      visitor={getUserVisitorType(user)}
      onPress={() => {
        dashboardEvents.onshortBalanceListItemClick(getUserVisitorType(user));
        openDetails();
      }}
    />
  );
}

/** Status of the Flex plan, which loads a little later than the allowances. */
function useFlexPlan({ legacyRole }: TilesProps['user']) {
  const isUnknown = useAppSelector(({ quoFlex }) => quoFlex.loading || quoFlex.hasPlanFailed);
  const plan = useAppSelector(({ quoFlex }) => quoFlex.quoFlexStatusData);
  if (!isQuoFlexUserCheck(legacyRole)) return 'runs';
  if (!plan && isUnknown) return 'is unknown';
  return plan?.gracePeriod ? 'has expired' : 'runs';
}
