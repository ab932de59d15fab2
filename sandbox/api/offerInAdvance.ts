import { type ApiRoutes, createRecords, dateInDays, prime, requireSession } from '../apiHelpers.ts';
import type { People } from '../people.ts';
import type { SandboxPhone } from '../phones.ts';

interface Advance {
  /** Status of the number: -1 on, 0 off, 2 too few renewals, 5 credit to pay back. */
  value: number;
  order: { status: number; credit?: number; credit_date?: string; debt?: number; last_refund_date?: string };
}

const advances = createRecords<Advance>(
  {
    radu: {
      value: 5,
      order: { status: 1, credit: 5, credit_date: dateInDays(-3), debt: 5, last_refund_date: dateInDays(-64) },
    },
    serban: { value: 2, order: { status: 0 } },
  },
  { value: 0, order: { status: 0 } },
);

export const owesCredit = (phone: SandboxPhone) => Boolean(advances(phone).order.debt);

/** Every top-up pays back part of the advance. */
export function repayCredit(phone: SandboxPhone, owner: keyof People, amount: number) {
  const advance = advances(phone, owner);
  const { debt } = advance.order;
  if (!debt) return;
  const remainingDebt = Math.max(0, debt - amount);
  Object.assign(advance.order, { debt: remainingDebt, last_refund_date: dateInDays(0), status: remainingDebt ? 3 : 2 });
  if (!remainingDebt) advance.value = 0;
}

export const offerInAdvance: ApiRoutes = requireSession({
  'GET /ppb/api/eia/eligibility': ({ phone }) => prime.success({ value: advances(phone).value }),
  'GET /ppb/api/eia/order': ({ phone }) => prime.success({ value: advances(phone).order }),
  'POST /ppb/api/eia/toggle': ({ phone }) => {
    const advance = advances(phone);
    if (advance.value !== 0) return prime.error('not_eligible');
    advance.value = -1;
    return prime.success({ enabled: true });
  },
  'DELETE /ppb/api/eia/toggle': ({ phone }) => {
    advances(phone).value = 0;
    return prime.success({ enabled: false });
  },
});
