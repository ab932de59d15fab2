import { fireEvent, screen } from '@testing-library/react-native';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { flexStopSwitchTagging } from '../../Analytics/flexEvents';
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
