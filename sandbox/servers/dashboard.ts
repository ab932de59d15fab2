import type { Answer, Server } from './index.ts';

const GATEWAY = 'GET /sso/api-gateway';

/** The gateway says in the answer whether a call went well; its status is always 200. */
const given = (transactionSuccess: unknown): Answer => ({ body: { transactionStatus: 0, transactionSuccess } });
const missing = (faultCode: string): Answer => ({
  body: { transactionStatus: 1, transactionFault: { faultCode, faultMessage: 'Not found' } },
});

export const dashboard: Server = {
  [`${GATEWAY}/system/labels/`]: () => given({ labels: [] }),
  [`${GATEWAY}/system/configurations/`]: () =>
    given({ systemProperties: [{ key: 'billing_orb_enable_pdf_download', value: 'true' }] }),
  [`${GATEWAY}/profile/`]: ({ person: { billCycleDate } }) => given({ billCycleDate, isVMB: false, isTobe: false }),
  [`${GATEWAY}/subscriber/cost-control/`]: ({ person: { allowances: shortBalanceList, extraCost } }) =>
    given({
      currentExtraoptions: { shortBalanceList },
      additionalCost: { totalCost: extraCost ?? null, currency: 'EUR' },
    }),
  [`${GATEWAY}/subscriber/prepaid/balance/credit/`]: ({ person: { credit } }) =>
    credit ? given(credit) : missing('EC2404'),
  [`${GATEWAY}/billing/invoice`]: ({ person: { invoice } }) => (invoice ? given(invoice) : missing('EC1404')),

  'GET /dxl-billing-analysis-js/api/v1/balance': ({ person: { bill, webUser } }) => ({
    body: {
      accountNo: webUser?.contact_id,
      bill: bill
        ? { id: bill.id, paymentDueDate: bill.billDueDate, amountDue: bill.amountDue }
        : { amountDue: { value: 0, unit: 'LEI' } },
    },
  }),

  'GET /dxl-sca-bff/open/api/schedule': ({ person: { legacyRole, isFlexExpired } }) => ({
    body: legacyRole?.isPrimeSubscriber
      ? {
          errorCode: 'no_error',
          payload: {
            id: 'FS-1',
            offerId: 'FLEX-30',
            offerName: 'Flex 30 GB',
            amountEur: 6,
            gracePeriod: isFlexExpired,
          },
        }
      : { errorCode: 'not_found' },
  }),
};
