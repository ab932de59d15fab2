import { phoneNumber } from '../Customer/appUser';
import { cardList, paymentResult } from '../Store/payment';
import { store } from '../Store/store';
import { DEVICE_HEIGHT, DEVICE_WIDTH } from '../Theme/device';
import { request, transaction } from './request';

/** The card's bank judges by these whether to ask the customer. They are sent with every saved card. */
export const PAYU_BROWSER_PROPS = {
  BROWSER_ACCEPT_HEADER: '*/*',
  BROWSER_JAVA_ENABLED: 'NO',
  /** Only when a card is charged: a slow phone takes a tenth of a second for it. */
  get BROWSER_LANGUAGE() {
    return Intl.DateTimeFormat().resolvedOptions().locale || 'ro-RO';
  },
  BROWSER_COLOR_DEPTH: '24',
  BROWSER_SCREEN_HEIGHT: String(DEVICE_HEIGHT),
  BROWSER_SCREEN_WIDTH: String(DEVICE_WIDTH),
  BROWSER_TIMEZONE: String(new Date().getTimezoneOffset()),
};

/** Whose cards are meant; somebody without a password is known by the session alone. */
function getCardHolderHeaders(): Record<string, string | undefined> {
  const { user } = store.getState().auth;
  if (!user?.legacyUser || user.isSeamless) return {};
  return { qlPhoneNumber: phoneNumber(user), qlSsoUsername: user.legacyUser.qlSsoUsername };
}

const PREPAID = { qlSsoUserRole: 'PrepaidUser' };

export const paymentApi = {
  getCards: () => request('MW', { url: 'payment/cards', headers: getCardHolderHeaders() }, transaction(cardList)),
  /** Begins on a page of the card gateway. */
  addNewCard: () =>
    request('MW', { method: 'post', url: 'payment/cards', data: {}, headers: PREPAID }, transaction(paymentResult)),
  /** Credit for one's own number, in euro. Always begins on a page of the card gateway. */
  rechargeCredit(amount: number | string) {
    const { user } = store.getState().auth;
    const data = {
      amount: Number(amount),
      email: user?.legacyUser?.qlSsoEmail ?? '',
      phoneNumber: phoneNumber(user)?.replace(/^4/, ''),
      accountNo: null,
      invoiceNo: null,
      offerId: null,
      subscriberId: null,
      token: null,
    };
    return request(
      'MW',
      { method: 'post', url: 'payment/recharge', data, headers: PREPAID },
      transaction(paymentResult),
    );
  },
};
