import { View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { getVisitorType, visitorOf } from '../../Analytics/visitor';
import { TileError } from '../../Components/Notices/TileError';
import { isQuoFlexUserCheck } from '../../Customer/appUser';
import { appStrings } from '../../Localisation/appStrings';
import { useStoreState } from '../../Store/hooks';
import { ConsumptionCarousel } from './ConsumptionCarousel';
import { getRenewaleDays } from './consumption';
import { places } from './layout';
import { consumptionTarget } from './targets';
import type { TilesProps } from './tilesProps';

/** What the customer has left, or a way to ask for it again. */
export function ConsumptionSlot({ user, content, open, onRetry }: TilesProps) {
  const profile = useStoreState(({ dashboard }) => dashboard.profile);
  const costControl = useStoreState(({ dashboard }) => dashboard.costControl);
  const flexStatus = useStoreState(({ quoFlex }) => quoFlex.quoFlexStatusData);
  const { isSeamless, legacyRole = {} } = user;
  const { qlCustomerType, qlEBUMigrated } = legacyRole;
  const balances = (costControl || undefined)?.currentExtraoptions?.shortBalanceList ?? [];
  const openDetails = () => open(consumptionTarget(user, content?.topup?.isNewTopUpOn ?? false));

  if (balances.length === 0)
    return (
      <View style={places.page}>
        <TileError
          message={appStrings.dashboard.ShortBalanceListError}
          retryText={appStrings.COMMON.tryAgain}
          onRetry={onRetry}
          onPress={openDetails}
          testID="dashboard-NavigateServicesTale"
        />
      </View>
    );
  return (
    <ConsumptionCarousel
      balances={balances}
      customerType={qlCustomerType}
      renewalDays={getRenewaleDays(profile?.billCycleDate)}
      isGracePeriod={isQuoFlexUserCheck(legacyRole) && Boolean(flexStatus?.gracePeriod)}
      visitor={getVisitorType(qlCustomerType, qlEBUMigrated, isSeamless)}
      onPress={() => {
        dashboardEvents.onshortBalanceListItemClick(visitorOf(user));
        openDetails();
      }}
      onRetry={onRetry}
    />
  );
}
