import type { LegacyRole } from '../Customer/appUser';
import { cardList } from '../Store/payment';
import { store } from '../Store/store';
import { anything } from '../Store/tools/schema';
import { request, transaction } from './http/request';

function getCardHolderHeaders(...names: ('qlPhoneNumber' | 'qlSsoFirstName' | 'qlSsoEmail')[]) {
  const profile: LegacyRole = store.getState().auth.user?.legacyRole ?? {};
  return Object.fromEntries(names.map((name) => [name, profile[name]]));
}

export const creditCardsApi = {
  getCreditCards: () =>
    request(
      'MW',
      { url: 'payment/cards', headers: getCardHolderHeaders('qlPhoneNumber', 'qlSsoFirstName') },
      transaction(cardList),
    ),
  addCreditCards: () =>
    request(
      'MW',
      {
        method: 'post',
        url: 'payment/cards',
        headers: getCardHolderHeaders('qlPhoneNumber', 'qlSsoFirstName', 'qlSsoEmail'),
      },
      transaction(anything),
    ),
  deleteCreditCards: (cardToken: string) =>
    request('MW', { method: 'delete', url: `payment/cards/${encodeURIComponent(cardToken)}/` }, transaction(anything)),
};
