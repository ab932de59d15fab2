import { randomUUID } from 'node:crypto';
import type { PaymentResult, SavedCard } from '../../App/Store/payment.ts';
import { type ApiRoutes, createRecords, MW, type SandboxRequest } from '../apiHelpers.ts';
import type { SandboxPhone } from '../phones.ts';

/** Cards expire at the end of a month. January is 1, and 13 is January of the next year. */
const endOfMonth = (year: number, month: number) =>
  new Date(Date.UTC(year, month, 0, 23, 59, 59)).toISOString().slice(0, 19);
const now = new Date();
const getExpiryDate = (months: number) => endOfMonth(now.getFullYear(), now.getMonth() + 1 + months);

const card = (number: string, cardExpirationDate: string): SavedCard => ({
  token: `T-${number}`,
  tokenId: `ID-${number}`,
  cardNumberMasked: `****${number.slice(-4)}`,
  cardType: number.startsWith('4') ? 'Visa' : 'MasterCard',
  cardExpirationDate,
});

const ANDREI = card('5105105105100024', getExpiryDate(14));
const IRINA = card('4111111111117350', getExpiryDate(9));
const cards = createRecords<SavedCard[]>(
  {
    elena: [card('5105105105109903', getExpiryDate(-2)), card('4111111111114821', getExpiryDate(26))],
    doina: [card('4111111111112706', getExpiryDate(18))],
    andrei: [ANDREI],
    irina: [IRINA],
  },
  [],
);
/** Andrei's and Irina's banks ask them to approve every payment. Elena's never does. */
const TOKENS_NEEDING_APPROVAL = [ANDREI, IRINA].flatMap(({ token, tokenId }) => [token, tokenId]);

/** Language in 3-D Secure, such as "ro-RO". It has at most 8 characters. */
const LANGUAGE = /^[a-z]{2,3}(-[a-z\d]{2,4})?$/i;

interface Order {
  newCard?: SavedCard;
  /** Formatted, such as "15 €". */
  amount: string;
  isCardSaved: boolean;
  isApproved?: boolean;
  onPaid: () => void;
}
const orders = new WeakMap<SandboxPhone, Map<string, Order>>();

/**
 * Charges a card, for any feature. Uses the saved card whose token is in the request, under any of four names, or
 * otherwise asks for a card on the gateway's page. Calls `onPaid` immediately, or once the bank has approved the
 * payment. Returns a `paymentResult`, which is empty if the payment is complete. After a refusal the user stays on the
 * gateway's page, unless `returnsAfterRefusal` is set.
 */
export function payByCard(
  { phone, headers, body }: SandboxRequest,
  amount: string,
  onPaid: () => void,
  returnsAfterRefusal = false,
): PaymentResult {
  const token = body.token ?? body.token_id ?? body.tokenId ?? body.cardToken;
  const language = body.BROWSER_LANGUAGE;
  if (language !== undefined && !LANGUAGE.test(language)) throw new Error('The bank refuses BROWSER_LANGUAGE.');
  if (token && !TOKENS_NEEDING_APPROVAL.includes(token)) {
    onPaid();
    return {};
  }
  const id = randomUUID();
  const phoneOrders = orders.get(phone) ?? new Map<string, Order>();
  orders.set(
    phone,
    phoneOrders.set(id, { amount, isCardSaved: Boolean(body.saveCreditCard ?? body.saveCard), onPaid }),
  );
  const { protocol, hostname, port } = new URL(`http://${headers.host}`);
  const successUrl = `http://${headers.host}/payment/done`;
  // The pages receive the return URL at the start, so reaching it doesn't prove a payment.
  const returnUrl = `${successUrl}?order=${id}`;
  const query = new URLSearchParams({
    order: id,
    amount,
    return: returnUrl,
    ...(returnsAfterRefusal && { refused: returnUrl }),
  });
  const thirdPartyOrigin = `${protocol}//${hostname}:${Number(port) + 1}`;
  if (token) return { successUrl, url3DS: `${thirdPartyOrigin}/bank?${query}` };
  const form = `<form method="post" action="${thirdPartyOrigin}/gateway?${query}"></form>`;
  return { successUrl, htmlForm: `${form}<script>document.forms[0].submit()</script>` };
}

export const cardOnFile = (phone: SandboxPhone) => cards(phone)[0]?.token;

const getOrder = (phone: SandboxPhone, id: string) => orders.get(phone)?.get(id);

export function enterCard(phone: SandboxPhone, id: string, number: string, expiry: string) {
  const [month, year] = expiry.split('/').map(Number);
  const order = getOrder(phone, id);
  if (order) order.newCard = card(number.replace(/\D/g, ''), endOfMonth(2000 + year, month));
}

export function approvePayment(phone: SandboxPhone, id: string) {
  const order = getOrder(phone, id);
  if (order) order.isApproved = true;
}

/** Books a payment when the bank returns the user to the operator. Repeated calls for the same order do nothing. */
export function completeOrder(phone: SandboxPhone, id: string) {
  const order = getOrder(phone, id);
  if (!order?.isApproved) return;
  orders.get(phone)?.delete(id);
  const { newCard, isCardSaved, onPaid } = order;
  if (newCard && isCardSaved) cards(phone).push(newCard);
  onPaid();
}

const MOST_CARDS = 5;

export const payment: ApiRoutes = {
  'GET /sso/api-gateway/payment/cards': ({ phone }) =>
    MW.success({ cards: cards(phone), maxReached: cards(phone).length >= MOST_CARDS }),
};
