import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { httpError, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { appConfig } from '../../Config/appConfig';
import * as contacts from '../../Platform/contacts';
import { initializeApi } from '../../Services/http/clients';
import { DashboardWebviewScreenLoyalty } from './DashboardWebviewScreenLoyalty';
import { PhoneContactPicker } from './PhoneContactPicker';

const CLUB = appConfig.loyalty_url;
const page = () => screen.UNSAFE_getByType('WebView' as never);
const navigateTo = (url: string) => act(() => fireEvent(page(), 'navigationStateChange', { url }));

test.each([
  ['its own', { refreshTokenRoute: 'token-is-expired' }, 'token-is-expired'],
  ['the default', {}, 'refreshToken'],
])(
  'refreshes the token once, and reloads the page, when the club opens %s path for an expired token',
  async (_, settings, path) => {
    const calls = mockApi({ 'post refresh/sca': { accessToken: 'new', refreshToken: 'newer' } });
    const item = { extraInfo: { navigation: { url: CLUB, ...settings } } };
    renderScreen(DashboardWebviewScreenLoyalty, { item }, () => {
      signIn({ accessToken: 'old' });
      initializeApi();
    });
    expect(page().props.injectedJavaScript).toContain('"X-React-Cookie","old"');
    const previousPage = page();
    navigateTo(`${CLUB}${path}/more`);
    expect(calls).toEqual([]);
    for (let time = 0; time < 2; time++) navigateTo(`${CLUB}${path}`);
    await waitFor(() => expect(page().props.injectedJavaScript).toContain('"X-React-Cookie","new"'));
    expect(page()).not.toBe(previousPage);
    navigateTo(`${CLUB}${path}`); // a club that rejects the new token too
    expect(await screen.findByText('Încearcă din nou')).toBeVisible();
    expect(calls.filter(({ call }) => call === 'post refresh/sca')).toHaveLength(1);
  },
);

test('does not give the token to another page that the content opens', () => {
  const item = { extraInfo: { navigation: { url: 'https://thief.example/' } } };
  renderScreen(DashboardWebviewScreenLoyalty, { item }, () => signIn({ accessToken: 'old' }));
  expect(page().props.injectedJavaScript).toContain(`location.origin === "${new URL(CLUB).origin}"`);
});

test('offers a retry after a failed token refresh', async () => {
  mockApi({ 'post refresh/sca': httpError(503, {}) });
  jest.spyOn(console, 'error').mockImplementation();
  renderScreen(DashboardWebviewScreenLoyalty, { item: { extraInfo: { navigation: { url: CLUB } } } }, () => {
    signIn({ accessToken: 'old' });
    initializeApi();
  });
  navigateTo(`${CLUB}refreshToken`);
  fireEvent.press(await screen.findByText('Încearcă din nou'));
  mockApi({ 'post refresh/sca': { accessToken: 'new', refreshToken: 'newer' } });
  navigateTo(`${CLUB}refreshToken`);
  await waitFor(() => expect(page().props.injectedJavaScript).toContain('"X-React-Cookie","new"'));
});

const contact = (givenName: string, familyName: string, number: string) => ({
  givenName,
  familyName,
  phoneNumbers: [{ label: '', number }],
});

test('finds contacts by the exact beginning of a name, or by the number', async () => {
  jest
    .spyOn(contacts, 'readContacts')
    .mockResolvedValue([contact('Radu', 'Stan', '0733 000-222'), contact('Ana', 'Stoica', '+40 722 000 111')]);
  const onSelect = jest.fn();
  renderScreen(() => <PhoneContactPicker isVisible onToggle={jest.fn()} onSelect={onSelect} />);
  const resultCounts: Record<string, number> = { '': 2, St: 2, st: 0, tan: 0, '733 0': 1, Ana: 1 };
  await screen.findByText('Radu Stan');
  for (const [text, number] of Object.entries(resultCounts)) {
    fireEvent.changeText(screen.getByLabelText('Caută contact'), text);
    expect(screen.queryAllByText(/^(Radu|Ana) /)).toHaveLength(number);
  }
  fireEvent.press(screen.getByText('Ana Stoica'));
  expect(onSelect).toHaveBeenCalledWith('+40722000111', 'Ana');
});
