import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
} from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { store } from '../../Store/store';
import { VolteActions } from '../../Store/volte';
import { VoLTEScreen } from './VoLTEScreen';

const DIVERSION = '/volte/api/diversion';

test('changes one setting, and sends everything else back as it was received', async () => {
  const createDiversion = (enabled: boolean) => ({
    busy: { audio: { enabled, target: 'tel:+40722000111', delay: null, ring: 3 }, video: null, rank: 1 },
    no_reply: { audio: { enabled: false, target: null } },
    unconditional: null,
    not_reachable: { audio: { enabled: true, target: 40722000111 } },
  });
  const calls = mockApi({
    [`get ${DIVERSION}`]: primeSuccess({ diversion: createDiversion(false) }),
    [`post ${DIVERSION}`]: NO_RESPONSE,
    'get /volte/api/barring/outgoing': primeSuccess({ barrings: {} }),
    'get /volte/api/barring/incoming': primeSuccess(null),
  });
  renderScreen(VoLTEScreen);
  fireEvent.press(await screen.findByRole('switch', { name: 'Dacă sunt într-un alt apel' }));
  await waitFor(() =>
    expect(calls.at(-1)).toEqual({ call: `post ${DIVERSION}`, body: { diversion: createDiversion(true) } }),
  );
});

test('accepts the next diversion only after the running change, which could otherwise overwrite it', async () => {
  const diversion = { busy: { audio: { enabled: true, target: 'tel:+40722000111' } } };
  const { pending, respond } = createPendingResponse();
  mockApi({ [`post ${DIVERSION}`]: pending });
  renderScreen(VoLTEScreen, undefined, () => store.dispatch(VolteActions.getVolteDiversionSuccess({ diversion })));
  const getRow = () => screen.getByRole('button', { name: /^Dacă sunt într-un alt apel/ });
  expect(getRow()).toBeEnabled();
  act(() => void store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion })));
  expect(getRow()).toBeDisabled();
  await act(flushPromises);
  respond(primeSuccess({ done: true }));
  await waitFor(() => expect(getRow()).toBeEnabled());
});

test('keeps what was changed elsewhere while the user was away, even if a number was being edited', async () => {
  const changeAppState = mockAppState();
  const createDiversion = (isReplyDiverted: boolean, target: string | null) => ({
    busy: { audio: { target } },
    no_reply: { audio: { enabled: isReplyDiverted, target: 'tel:+40722000333' } },
  });
  const responses: Record<string, unknown> = {
    [`get ${DIVERSION}`]: httpError(500, ''),
    [`post ${DIVERSION}`]: NO_RESPONSE,
  };
  const calls = mockApi(responses);
  renderScreen(VoLTEScreen, undefined, () =>
    store.dispatch(VolteActions.getVolteDiversionSuccess({ diversion: createDiversion(true, null) })),
  );
  fireEvent.press(screen.getByRole('button', { name: 'Dacă sunt într-un alt apel' }));
  fireEvent.changeText(screen.getByLabelText('Numar'), '0722000111');
  await changeAppState('background');
  await changeAppState('active');
  expect(screen.queryByRole('button', { name: 'Salveaza' })).toBeNull(); // loading
  responses[`get ${DIVERSION}`] = primeSuccess({ diversion: createDiversion(false, null) });
  const [, retryInForm] = await screen.findAllByRole('button', { name: 'Încearcă din nou' });
  fireEvent.press(retryInForm);
  fireEvent.press(await screen.findByRole('button', { name: 'Salveaza' }));
  await waitFor(() =>
    expect(calls.at(-1)).toEqual({
      call: `post ${DIVERSION}`,
      body: { diversion: createDiversion(false, 'tel:+40722000111') },
    }),
  );
});

test('closes the form when another line is selected', async () => {
  mockApi({});
  const selectLine = (qlPhoneNumber: string) => {
    signIn({ legacyRole: { qlPhoneNumber } });
    store.dispatch(VolteActions.getVolteDiversionSuccess({ diversion: { busy: { audio: {} } } }));
  };
  renderScreen(VoLTEScreen, undefined, () => selectLine('40700100103'));
  fireEvent.press(screen.getByRole('button', { name: 'Dacă sunt într-un alt apel' }));
  await screen.findByLabelText('Numar');
  act(() => selectLine('40700100104'));
  expect(screen.queryByLabelText('Numar')).toBeNull();
});
