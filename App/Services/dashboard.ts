import { type Check, type Checked, list, optional, record, text } from '../Store/check';

/** The gateway writes amounts as numbers or as their text. */
const amount: Check<number | string> = (value, at) => {
  if (typeof value !== 'number' && typeof value !== 'string') throw new TypeError(`${at} is not an amount`);
  return value;
};

const shortBalance = record({
  /** What it is an allowance of: "data", "voice", "sms", "chunk", "vas" or "cvt". */
  amountTypeId: text,
  amountUnit: text,
  remainingAmount: optional(amount),
  totalAmount: optional(amount),
});
export type ShortBalance = Checked<typeof shortBalance> & { hideTotal?: boolean };

/** What the dashboard relies on in the gateway's answers. */
export const dashboardAnswers = {
  profile: record({ billCycleDate: optional(amount) }),
  costControl: record({
    currentExtraoptions: optional(record({ shortBalanceList: optional(list(shortBalance)) })),
    additionalCost: optional(record({ totalCost: optional(amount), currency: optional(text) })),
  }),
  credit: record({ balance: amount, balanceValidity: optional(text) }),
  invoice: record({ invoiceAmount: optional(amount), invoiceNo: optional(amount), issueDate: optional(text) }),
  cableBalance: record({
    bill: optional(
      record({
        id: optional(amount),
        paymentDueDate: optional(text),
        amountDue: optional(record({ value: optional(amount), unit: optional(text) })),
      }),
    ),
  }),
};

export type Profile = Checked<typeof dashboardAnswers.profile> & { isVMB?: unknown; isTobe?: unknown };
export type Credit = Checked<typeof dashboardAnswers.credit>;
export type Invoice = Checked<typeof dashboardAnswers.invoice>;
export type CableBalance = Checked<typeof dashboardAnswers.cableBalance>;
export interface CostControl extends Omit<Checked<typeof dashboardAnswers.costControl>, 'currentExtraoptions'> {
  currentExtraoptions?: { shortBalanceList?: ShortBalance[] };
}
