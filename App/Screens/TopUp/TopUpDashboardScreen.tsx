import { use, useEffect, useMemo } from 'react';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { flexCostControlTagging } from '../../Analytics/costControlEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { SwipeableTabs } from '../../Components/Controls/SwipeableTabs';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { TopUpModal } from '../../Components/TopUp/TopUpModal';
import { isQuoFlexUserCheck } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { useAppSelector, useUser } from '../../Store/hooks';
import { PaymentActions } from '../../Store/payment';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { Colors } from '../../Theme/AppTheme';
import { AccountHeader } from './AccountHeader';
import { CostControlTab } from './CostControlTab';
import { FlexOptionsTab } from './FlexOptionsTab';
import { HISTORY_TAB, HistoryTab } from './HistoryTab';
import { OptionsScene } from './OptionsScene';
import { ServicesTab } from './ServicesTab';

const texts = appStrings.TOP_UP;

const tabsOf = (isFlexUser: boolean) => [
  { key: 'costControl', title: texts.costControlTab, scene: <CostControlTab /> },
  {
    key: 'options',
    title: isFlexUser ? texts.openTab : texts.optionsTab,
    scene: isFlexUser ? <FlexOptionsTab /> : <OptionsScene />,
  },
  { key: 'history', title: isFlexUser ? texts.historyOpenTab : texts.historyTab, scene: <HistoryTab /> },
  { key: 'services', title: texts.servicesTab, scene: <ServicesTab /> },
];

const TAB_EVENTS = [
  flexCostControlTagging.onCostControlTabClick,
  flexCostControlTagging.onFlexAndExtraoptionsTabClick,
  flexCostControlTagging.onHistoryTabClick,
  flexCostControlTagging.onServicesTabClick,
];

const showHeader = () => store.dispatch(TopUpActions.setTopUpProps('showTopUpDashboardHeader', true));

function loadInitialData(isFlexUser: boolean) {
  showHeader();
  store.dispatch(PaymentActions.getCardsAttempt());
  loadOffers(isFlexUser);
}

/** Loads the offers, and the Flex plan, which may be due for payment. */
function loadOffers(isFlexUser: boolean) {
  store.dispatch(TopUpActions.getAvailableOffersListRequest());
  if (isFlexUser) store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
}

/** Loads what another screen may have changed, such as an offer bought for roaming, or paid from the credit. */
function loadAccount() {
  const { user } = store.getState().auth;
  const { customScene, history, errorHistory } = store.getState().topUp;
  if (!user) return;
  // Without a history or an error, the first request is still running.
  if (customScene === HISTORY_TAB && (history || errorHistory))
    store.dispatch(TopUpActions.getPrePaymentHistoryAttempt());
  store.dispatch(TopUpActions.getBalanceAttempt());
  store.dispatch(TopUpActions.getCurrentOffersAttempt(user));
  store.dispatch(TopUpActions.getAggregatedBenefitsAttempt(user));
}

/** Account of a prepaid number: active offers, available offers, top-up history and services. */
export const TopUpDashboardScreen = withPageTracker(function TopUpDashboardScreen() {
  const user = useUser();
  const index = useAppSelector(({ topUp }) => topUp.customScene ?? 0);
  const isHeaderShown = useAppSelector(({ topUp }) => topUp.showTopUpDashboardHeader);
  const isFlexUser = isQuoFlexUserCheck(user?.legacyRole);
  const tabs = useMemo(() => tabsOf(isFlexUser), [isFlexUser]);
  useEffect(() => loadInitialData(isFlexUser), [isFlexUser]);
  const isCovered = use(IsCoveredContext);
  useEffect(() => {
    if (!isCovered) loadAccount();
  }, [isCovered]);
  useAppForeground(() => !isCovered && loadAccount());
  if (!user) return null; // during log-out, until the next screen opens

  const refresh = () => {
    loadAccount();
    loadOffers(isFlexUser);
  };
  const handleTabChange = (next: number) => {
    store.dispatch(TopUpActions.setCustomScene(next));
    if (next === HISTORY_TAB) store.dispatch(TopUpActions.getPrePaymentHistoryAttempt());
    if (isFlexUser) TAB_EVENTS[next]();
    showHeader(); // a short list can't be scrolled, so it couldn't show the header again
  };
  return (
    <ScreenContainer background={Colors.qlConcrete}>
      <WhiteHeader isBorderless title={costControlTexts.title} />
      <Expandable isOpen={isHeaderShown}>
        <AccountHeader user={user} onRefresh={refresh} />
      </Expandable>
      <SwipeableTabs tabs={tabs} index={index} onChange={handleTabChange} />
      <TopUpModal />
    </ScreenContainer>
  );
}, 'TopUpDashboardScreen');
