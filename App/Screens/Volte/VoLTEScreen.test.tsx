import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mockApi, NO_RESPONSE, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { VoLTEScreen } from './VoLTEScreen';

const DIVERSION = '/volte/api/diversion';

test('changes one setting, and sends everything else back as it was received', async () => {
  const createDiversion = (enabled: boolean) => ({
    busy: { audio: { enabled, target: 'tel:+40722000111', delay: null, ring: 3 }, video: null, rank: 1 },
    no_reply: { audio: { enabled: false, target: null } },
    unconditional: null,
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
