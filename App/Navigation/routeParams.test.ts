import { call } from '../Sagas/tools/effects';
import { rootNavigationService } from './rootNavigationService';

const { navigate, resetTo } = rootNavigationService;

test('lets the compiler reject missing and misspelt parameters', () => {
  navigate('RoamingScreen');
  // @ts-expect-error
  navigate('RoamingScreen', { deepLink: '/new-kivo/roaming' });
  // @ts-expect-error
  navigate('FAQScreen', { seeFaqsOnly: true });
  // @ts-expect-error
  resetTo('SSOScreen');
  // @ts-expect-error
  resetTo('SSOScreen', { url: 'https://sign-in.example/' });
  // @ts-expect-error
  call(navigate, 'PrimeSuccessScreen', { succesMessage: 'simReplacement' });
});
