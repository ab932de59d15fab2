import { kept, prime, type Server } from '../server.ts';

/** `gracePeriod` says that the plan has expired and waits for its payment. */
const plans = kept({
  irina: { id: 'FS-1', offerId: 'FLEX-30', offerName: 'Flex 30 GB', amountEur: 6, gracePeriod: true },
});

export const quoFlex: Server = {
  'GET /dxl-sca-bff/open/api/schedule': ({ phone }) => {
    const plan = plans(phone);
    return plan ? prime.given(plan) : prime.refused('not_found');
  },
};
