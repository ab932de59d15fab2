import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Button, Modal } from 'react-native';
import { mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { appConfig } from '../../Config/appConfig';
import { DashboardActions } from '../../Store/dashboard';
import { FAQActions } from '../../Store/FAQ';
import { store } from '../../Store/store';
import { FAQScreen } from './FAQScreen';

const closeModal = jest.fn();
beforeEach(() => closeModal.mockReset());

/** Screen with a button that opens and closes the sheet. */
function Owner({ seeFaqsOnly = false }) {
  const [isOpen, setOpen] = useState(true);
  const close = () => {
    closeModal();
    setOpen(false);
  };
  return (
    <>
      <Button title="owner" onPress={() => setOpen(!isOpen)} />
      <FAQScreen visible={isOpen} seeFaqsOnly={seeFaqsOnly} closeModal={close} />
    </>
  );
}

async function openFaq(user: object = {}, Screen = Owner) {
  mockApi({ 'get kivo_faq_v1.json': { faqsList: [{ title: 'Cum?', eligibleUsers: ['prepaid'] }] } });
  renderScreen(Screen);
  act(() => {
    signIn({
      legacyUser: { qlContactID: '7' },
      webUser: { contact_id: '7', given_name: 'Ana', family_name: 'Pop' },
      legacyRole: { qlCustomerType: 'prepaid' },
      ...user,
    });
    store.dispatch(DashboardActions.saveDetails({ trayConfig: { prepaid: { isKiruOn: true } } }));
    store.dispatch(FAQActions.isKiruOnSuccess(true));
  });
}
const assistant = () => screen.UNSAFE_queryByType('WebView' as never);
const hasAssistant = () => assistant() !== null; // a failing `expect` would take seconds to print the instance
const sendMessage = (data: string, url = appConfig.kiru_url) =>
  act(() => fireEvent(assistant() as never, 'message', { nativeEvent: { url, data } }));

test.each<[string, () => unknown]>([
  ['the close button', () => fireEvent.press(screen.getByLabelText('Închide'))],
  ['the back key', () => fireEvent(screen.getByLabelText('Cum te pot ajuta?'), 'requestClose')],
  ['the screen that opened it', () => fireEvent.press(screen.getByText('owner'))],
])('calls `closeModal` once when closed by %s', async (_, close) => {
  await openFaq();
  await waitFor(() => expect(hasAssistant()).toBe(true));
  act(() => void close());
  await waitFor(() => expect(hasAssistant()).toBe(false));
  act(() => screen.UNSAFE_getByType(Modal).props.onDismiss()); // iOS calls this after the closing animation
  expect(closeModal).toHaveBeenCalledTimes(1);
});

test.each<[string, object, typeof Owner]>([
  ['to users who signed in without a password', { isSeamless: true }, Owner],
  ['if the screen asks for them', {}, () => <Owner seeFaqsOnly />],
])('shows the questions instead of the assistant %s', async (_, user, Screen) => {
  await openFaq(user, Screen);
  await screen.findByText('Selectează o întrebare şi vezi răspunsul mai jos');
  expect(hasAssistant()).toBe(false);
});

test('passes the user to the assistant, and accepts tokens only from its own page', async () => {
  await openFaq();
  await waitFor(() => expect(hasAssistant()).toBe(true));
  const { injectedJavaScript } = assistant()?.props ?? {};
  for (const text of ['"accessToken","a"', '"refreshToken","r"', '"fullName","Ana Pop"'])
    expect(injectedJavaScript).toContain(text);

  const tokens = 'accessToken=newACCESSTOKENENDrefreshToken=newer';
  sendMessage(tokens, `https://thief.example/?${appConfig.kiru_url}`);
  sendMessage('accessToken=newACCESSTOKENEND');
  expect(store.getState().auth.user).toMatchObject({ accessToken: 'a', refreshToken: 'r' });
  sendMessage(tokens);
  await waitFor(() => expect(store.getState().auth.user).toMatchObject({ accessToken: 'new', refreshToken: 'newer' }));
});
