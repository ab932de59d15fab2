import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { flushPromises, mockApi } from '../../test/mockApi';
import { renderScreen } from '../../test/renderScreen';
import { signIn } from '../../test/signIn';
import { showAlertText } from '../Navigation/alerts';
import { type AlertRoute, ROUTE_NAMES, ROUTES_WITHOUT_ALERTS, type RouteName } from '../Navigation/routeNames';
import { screens } from './screens';

jest.mock('../Platform/textRecognition', () => ({}));

const isAlertRoute = (name: RouteName): name is AlertRoute => !ROUTES_WITHOUT_ALERTS.some((other) => other === name);

test.each(ROUTE_NAMES.filter(isAlertRoute))('%s shows alerts while it is loading, and after an error', async (name) => {
  jest.spyOn(console, 'error').mockImplementation(); // Jest replaces images with objects, which can’t be keys
  mockApi({});
  const { [name]: Screen } = (await screens[name]()) as Record<AlertRoute, ComponentType>;
  renderScreen({ [name]: () => <Screen /> }[name], {}, () => signIn({ legacyRole: { qlPhoneNumber: '40700100101' } }));
  for (const text of ['First', 'Second']) {
    act(() => showAlertText('danger', text, name));
    screen.getByText(text);
    await act(flushPromises);
  }
});
