import { act, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { mockApi, NO_RESPONSE } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { useRoamingUser } from './useRoaming';

const OFFERS = ['get offers/prepaid/current', 'get offers/prepaid/available'];

test('reloads the offers when the user returns, because they may have ended one on another screen', async () => {
  const calls = mockApi(Object.fromEntries(OFFERS.map((call) => [call, NO_RESPONSE])));
  const countOfferRequests = () => OFFERS.map((name) => calls.filter(({ call }) => call === name).length);
  let coverScreen = (_: boolean) => {};
  const Content = () => {
    useRoamingUser();
    return null;
  };
  const Screen = () => {
    const [isCovered, setCovered] = useState(false);
    coverScreen = setCovered;
    return (
      <IsCoveredContext value={isCovered}>
        <Content />
      </IsCoveredContext>
    );
  };
  renderScreen(Screen, undefined, () => signIn({ legacyRole: { qlCustomerType: 'prepaid' } }));
  await waitFor(() => expect(countOfferRequests()).toEqual([1, 1]));
  act(() => coverScreen(true));
  expect(countOfferRequests()).toEqual([1, 1]);
  act(() => coverScreen(false));
  await waitFor(() => expect(countOfferRequests()).toEqual([2, 2]));
});
