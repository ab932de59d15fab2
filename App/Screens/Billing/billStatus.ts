export const BillStatus = { PAID: 'paid', PARTIALLY_PAID: 'partiallyPaid', UNPAID: 'unPaid' } as const;
