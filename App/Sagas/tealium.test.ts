import { flushPromises, httpError, mockApi } from '../../test/mockApi';
import { PAGE_VARIABLES } from '../Analytics/setup';
import { TaggingManager } from '../Analytics/TaggingManager';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { handleApixData, TealiumActions } from '../Store/tealium';

const tags = TaggingManager.sharedInstance();
tags.init([], PAGE_VARIABLES);

const TOKEN = 'post oauth2/token';
const HASH = 'post v1/acr';
const token = { access_token: 'exchange' };

test.each([
  ['0722000111', false, '400722000111'],
  ['40722000111', false, '40722000111'],
  ['0212000111', true, '0212000111'],
])('formats the number %s (fixed contract: %s)', (msisdn, isFixed, expected) => {
  expect(handleApixData(msisdn, isFixed).msisdnData.msisdn).toBe(expected);
});

test('identifies the user to the tag service by a hash, until the log-out', async () => {
  const calls = mockApi({ [TOKEN]: token, [HASH]: { acr: 'hash' } });
  const store = createStore();
  const request = TealiumActions.getApixToken(handleApixData('722000111'));
  store.dispatch(request);
  await flushPromises();
  expect(calls.map(({ call }) => call)).toEqual([TOKEN, HASH]);
  expect(calls[0].body).toContain('client_secret=');
  expect(JSON.stringify(request)).not.toContain('secret');
  expect(store.getState().tealium).toMatchObject({ apixData: token, hashedMsisdnData: { acr: 'hash' } });
  expect(tags.getCommonVariables()).toEqual({ ...PAGE_VARIABLES, visitor_id_asset_active: 'hash' });

  store.dispatch(AuthActions.userLogoutSuccess());
  expect(tags.getCommonVariables()).toEqual(PAGE_VARIABLES);
});

test.each([
  [
    'keeps the previous token if the request for a new one fails',
    { [HASH]: { acr: 'new' } },
    { apixData: token, hashedMsisdnData: { acr: 'new' } },
  ],
  [
    'removes the previous hash if the request for a new one fails',
    { [TOKEN]: token, [HASH]: httpError(500, {}) },
    { hashedMsisdnData: undefined },
  ],
])('%s', async (_, table, expected) => {
  mockApi(table);
  const store = createStore();
  store.dispatch(TealiumActions.getApixTokenSuccess(token));
  store.dispatch(TealiumActions.encryptMsisdnSuccess({ acr: 'former' }));
  store.dispatch(TealiumActions.getApixToken(handleApixData('722000111')));
  await flushPromises();
  expect(store.getState().tealium).toMatchObject({ isLoading: false, ...expected });
});
