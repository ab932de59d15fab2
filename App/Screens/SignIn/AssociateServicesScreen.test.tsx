import { useNavigation } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { firstLine } from '../../../test/startWithLines';
import { MYQLWebView } from '../../Components/Web/MYQLWebView';
import { appConfig } from '../../Config/appConfig';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';
import { AssociateServicesScreen } from './AssociateServicesScreen';

test('stays open until the app has loaded what the user has linked, whatever else loads', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ 'get contact-roles': pending });
  let goBack = () => {};
  const Screen = () => {
    goBack = useNavigation().goBack;
    return <AssociateServicesScreen />;
  };
  renderScreen(Screen, undefined, () =>
    signIn({ isSeamless: true, contactRoles: [firstLine], webUser: { username: 'ana', contact_id: 'C-1' } }),
  );
  act(() => screen.UNSAFE_getByType(MYQLWebView).props.onUrlChange?.(appConfig.auth_verified_url));
  await act(flushPromises);
  act(() => void store.dispatch(AuthActions.confirmLine())); // the user has returned from another app
  expect(goBack).not.toHaveBeenCalled();
  await act(() => respond([firstLine]));
  expect(goBack).toHaveBeenCalledTimes(1);
});
