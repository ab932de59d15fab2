import { getPhoneNumber } from '../Customer/appUser';
import { cardList, paymentResult } from '../Store/payment';
import { store } from '../Store/store';
import { DEVICE_HEIGHT, DEVICE_WIDTH } from '../Theme/device';
import { INTERACTIVE_TIMEOUT_MS, request, transaction } from './http/request';

/**
 * Data about the device. The bank uses it to decide whether the user must confirm a payment. Sent when paying by saved
 * card, and when paying a bill.
 */
export const PAYU_BROWSER_PROPS = {
  BROWSER_ACCEPT_HEADER: '*/*',
  BROWSER_JAVA_ENABLED: 'NO',
  /**
   * Language and country. Banks accept only 8 characters, but the phone's locale may also contain a script and the user's
   * preferences, such as "ro-RO-u-fw-mon". A getter, because this takes 0.1 s on slow phones.
   */
  get BROWSER_LANGUAGE() {
    return /^[a-z]+(-[A-Z]{2})?\b/.exec(Intl.DateTimeFormat().resolvedOptions().locale)?.[0] ?? 'ro-RO';
  },
  BROWSER_COLOR_DEPTH: '24',
  BROWSER_SCREEN_HEIGHT: String(DEVICE_HEIGHT),
  BROWSER_SCREEN_WIDTH: String(DEVICE_WIDTH),
  BROWSER_TIMEZONE: String(new Date().getTimezoneOffset()),
};

/** Empty for users who signed in without a password, because the session identifies them. */
function getCardHolderHeaders(): Record<string, string | undefined> {
  const { user } = store.getState().auth;
  if (!user?.legacyUser || user.isSeamless) return {};
  return { qlPhoneNumber: getPhoneNumber(user), qlSsoUsername: user.legacyUser.qlSsoUsername };
}

const PREPAID = { qlSsoUserRole: 'PrepaidUser' };

export const paymentApi = {
  getCards: () =>
    request(
      'MW',
      { url: 'payment/cards', headers: getCardHolderHeaders(), timeout: INTERACTIVE_TIMEOUT_MS },
      transaction(cardList),
    ),
  /** Returns the page where the user enters the card. */
  addNewCard: () =>
    request('MW', { method: 'post', url: 'payment/cards', data: {}, headers: PREPAID }, transaction(paymentResult)),
  /** Tops up the user's own number. `amount` is in euro. Returns the page where the user enters a card. */
  rechargeCredit(amount: number | string) {
    const { user } = store.getState().auth;
    const data = {
      amount: Number(amount),
      email: user?.legacyUser?.qlSsoEmail ?? '',
      phoneNumber: getPhoneNumber(user)?.replace(/^4/, ''),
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
