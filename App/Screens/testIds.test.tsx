import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '../../test/renderScreen';
import { createAppUser } from '../Customer/appUser';
import { downloadBill } from '../Services/billPdf';
import { DownloadBill } from './Billing/DownloadBill';
import { EditUserData } from './Billing/EditUserData';
import { CountrySearchModal } from './Roaming/CountrySearchModal';
import { PaymentOverlay } from './Roaming/PaymentOverlay';
import { LandingScreen } from './SignIn/LandingScreen';

jest.mock('../Services/billPdf', () => ({ downloadBill: jest.fn() }));

const ignore = () => {};
const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: true });
const payer = { firstName: '', lastName: '', phoneNumber: '', qlSid: '', customerId: '', email: '' };
const countries = ['Grecia', 'Italia'].map((countryName) => ({ countryName, isPopular: true }));

/** The operator's own tests find these elements by their IDs. */
test.each([
  [
    'the country search',
    () => <CountrySearchModal isVisible countries={countries} handleSelectCountry={ignore} onClose={ignore} />,
    ['Roaming-Search-Input', 'Roaming-Close-Search-Input', 'Roaming-Country-1', 'Roaming-Country-2'],
  ],
  [
    'the purchase of a roaming option',
    () => <PaymentOverlay visible user={user} offer={{ offerId: 7 }} closeModal={ignore} />,
    ['Roaming-Payment-Close-Button'],
  ],
  [
    'the payer’s data',
    () => <EditUserData userInfo={payer} onSubmit={ignore} />,
    ['billing_editUserData_enterDataLbl'],
  ],
  [
    'the first screen',
    LandingScreen,
    ['LANDING-Seamless-Login-Text', 'LANDING-OR-Text', 'LANDING-Silver-Login', 'LANDING-Silver-Login-Text'],
  ],
])('identifies the elements of %s', (_, Screen, ids) => {
  renderScreen(Screen);
  for (const id of ids) expect(screen.getByTestId(id)).toBeTruthy();
});

test('identifies the elements of a failed download', async () => {
  jest.mocked(downloadBill).mockRejectedValue(new Error());
  renderScreen(() => <DownloadBill bill={{}} />);
  fireEvent.press(screen.getByTestId('billing_downloadBill_downloadBtn'));
  await screen.findByTestId('billing_downloadBill_failureContainer');
  for (const part of ['Title', 'SubTitle', 'Button'])
    expect(screen.getByTestId(`billing_downloadBill_failure${part}`)).toBeTruthy();
});
