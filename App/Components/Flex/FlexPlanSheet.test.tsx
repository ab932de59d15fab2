import { fireEvent, screen } from '@testing-library/react-native';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { flexStopSwitchTagging } from '../../Analytics/flexEvents';
import { PaymentLogActions } from '../../Store/paymentLog';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { FlexPlanSheet } from './FlexPlanSheet';

test.each([
  ['after a stopped plan, then reports it', 'stopOfferSuccess', 'onStopBackToAccountButtonClick', true],
  ['after a switch, and reports it first', 'switchOfferSuccess', 'onSwitchBackToAccountButtonClick', false],
] as const)('returns to the dashboard %s', (_, content, event, isReportedLast) => {
  const steps: string[] = [];
  mockNavigator((name) => steps.push(name));
  jest.spyOn(flexStopSwitchTagging, event).mockImplementation(() => void steps.push('event'));
  renderScreen(
    () => <FlexPlanSheet isTracked />,
    {},
    () => {
      store.dispatch(QuoFlexActions.setModalContent(content));
      store.dispatch(QuoFlexActions.showQuoFlexModal(true));
    },
  );
  fireEvent.press(screen.getByText('Înapoi la contul tău'));
  expect(steps).toEqual(isReportedLast ? ['TopUpDashboardScreen', 'event'] : ['event', 'TopUpDashboardScreen']);
});

test.each([
  ['the current plan', '0700100109', true],
  ['another plan', '0700100109 FLEX-12', true],
  ['the plan of another number', '0700100104', false],
])('waits with a switch while a payment is running: %s', async (_, paidPlan, isBusy) => {
  renderScreen(
    () => <FlexPlanSheet isTracked />,
    {},
    () => {
      signIn({ legacyRole: { qlPhoneNumber: '0700100109' } });
      store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', { name: 'Flex 9', salePrice: { amount: 9 } }));
      store.dispatch(QuoFlexActions.setModalContent('switchOffer'));
      store.dispatch(QuoFlexActions.showQuoFlexModal(true));
      store.dispatch(PaymentLogActions.beginPayment(1, `flex plan ${paidPlan}`));
    },
  );
  await screen.findByText('Vrei sa activezi Flex 9?'); // the previous test’s sheet may still be closing
  expect(screen.queryByRole('button', { name: 'Activează oferta' }) === null).toBe(isBusy);
});
