import { appConfig } from '../../Config/appConfig';
import { findSignInOutcome, tokenId } from './signInAddresses';

// In the sandbox, the operator has only one origin.
jest.mock('../../Config/appConfig', () => {
  const { appConfig } = jest.requireActual('../../Config/appConfig');
  const origins = { base_url: 'https://sso.example/sso', user_actions_base_url: 'https://users.example/asui/r' };
  return { appConfig: { ...appConfig, ...origins } };
});

const connected = appConfig.auth_verified_url;
const gateway = appConfig.seamless_login_redirection_url.replace(/#.*/, '');

test.each([
  [`${connected}?tokens_id=a1`, 'a1'],
  [`${connected}?client=sca&tokens_id=a%2Ab&state=done`, 'a*b'],
  [`${gateway}#/token/x?tokens_id=a1`, 'a1'],
  ['https://sso.example/?tokens_id=a1', 'a1'],
  ['https://users.example/done?tokens_id=a1', 'a1'],
  [`${connected}?other_tokens_id=a1`, undefined],
  [connected, undefined],
  ['https://evil.example/connected?tokens_id=a1', undefined],
  [`https://evil.example/?next=${connected}?tokens_id=a1`, undefined],
  [`${appConfig.auth_url.replace('://', '://evil.example/')}?tokens_id=a1`, undefined],
])('looks for a one-time ID in %s', (address, id) => expect(tokenId(address)).toBe(id));

test('trusts no address without an origin, even if one of the settings has none', () => {
  jest.isolateModules(() => {
    const { appConfig } = jest.requireMock('../../Config/appConfig');
    appConfig.base_url = 'sso.example/sso';
    const { tokenId } = require('./signInAddresses');
    expect(tokenId('about:blank?tokens_id=a1')).toBeUndefined();
    expect(tokenId('https://users.example/done?tokens_id=a1')).toBe('a1');
  });
});

test.each([
  [`${connected}?error_description=The%20authorization%20has%20been%20cancelled%20by%20the%20user`, {}],
  [`${connected}?error=too_many_pins`, { error: ['error1Title', 'error1Desc'] }],
  ['https://localhost/help?topic=too_many_pins', undefined],
  [`${connected}?error=timeout`, { error: ['error2Title', 'error2Desc'] }],
  [`${gateway}#error=verify_msisdn`, { error: ['errorTitleGeneral', 'errorDescGeneral'] }],
  [`${gateway}#/token/ready`, undefined],
])('recognises how the sign-in ends at %s', (address, outcome) => {
  if (outcome) expect(findSignInOutcome(address)).toMatchObject(outcome);
  else expect(findSignInOutcome(address)).toBeUndefined();
});
