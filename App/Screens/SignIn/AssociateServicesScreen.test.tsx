import { act, waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, mockApi } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { firstLine, SELECT, secondLine, selectionResponse } from '../../../test/startWithLines';
import type { AppUser } from '../../Customer/appUser';
import type { ContactRole } from '../../Customer/contactRoles';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';
import { AssociateServicesScreen } from './AssociateServicesScreen';

const CONTACT_ROLES = 'get contact-roles';
const roles = [firstLine, secondLine];

test.each<[string, string, unknown]>([
  ['the list of lines is loading', CONTACT_ROLES, roles],
  ['the linked line is being selected', SELECT, selectionResponse('40700100114')],
])('keeps the current line when the user leaves while %s', async (_, call, response) => {
  const webUser = { username: 'ana', contact_id: 'C-1', selected_entity_id: firstLine.entityId };
  const { pending, respond } = createPendingResponse();
  const responses = {
    [CONTACT_ROLES]: roles,
    [SELECT]: ({ subscriber }: ContactRole) => selectionResponse(`${subscriber?.serialNumber}`),
    'get userinfo/': { webUser },
  };
  mockApi(responses);
  let route = 'AssociateServicesScreen';
  mockNavigator(jest.fn(), () => route);
  const { close } = renderScreen(AssociateServicesScreen, undefined, () =>
    signIn({ contactRoles: [firstLine], webUser }),
  );
  const getAuth = () => store.getState().auth;
  await waitFor(() => expect(getAuth().isIdentitySelected).toBe(true));

  mockApi({ ...responses, [call]: pending });
  act(() => void store.dispatch(AuthActions.associateServicesRequest({ user: getAuth().user as AppUser })));
  await act(flushPromises);
  route = 'RoamingScreen';
  close();
  mockApi(responses);
  await act(() => respond(response));
  await waitFor(() => expect(getAuth()).toMatchObject({ loading: false, lineStatus: 'known' }));
  expect(getAuth().user).toMatchObject({ legacyRole: { qlPhoneNumber: '40700100104' }, contactRoles: roles });
});
