import type { AppUser, LegacyRole } from '../Customer/appUser';
import { amount, type Checked, list, optional, record, text } from './check';
import { none, slice } from './slice';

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

export interface DashboardRequest {
  user: AppUser;
  /** The profile of the selected subscription; empty for somebody without one. */
  userData: LegacyRole;
}

type Payment = Invoice | Credit | CableBalance;
type Discovery = { dashboardConfig: string; trayConfig: unknown };

/** The answers of one load; a cable customer has no cost control. */
export interface LoadedDashboard {
  profile?: Profile;
  labels?: unknown;
  config?: unknown;
  /** The empty text or an empty record when the gateway knows of no consumption. */
  costControl?: CostControl | '';
}

export const INITIAL_STATE = {
  profile: null as Profile | null,
  heirarchy: null as unknown,
  costControl: null as CostControl | '' | null,
  loading: null as boolean | null,
  error: null as boolean | null,
  labels: null as unknown,
  config: null as unknown,
  /** What the payment tile shows: an invoice, the prepaid credit, or a cable customer's balance. */
  payment: null as Payment | null,
  paymentLoading: false,
  paymentError: null as boolean | null,
  /** The content of the dashboard, cut down to this customer, as JSON text. */
  dashboardConfig: null as string | null,
  trayConfig: null as unknown,
  creditCards: null as unknown,
  trayVisible: false,
  /** A pulse: the back key sets it, the overlay that reacts clears it. */
  backPressed: false,
  IDSVisible: false,
  AdobeVisible: false,
  paymentErrorMessage: null as string | null,
  isCostControlTagged: false,
};

/** Without a total the remaining amount stands for it, and the total isn't shown. */
function completeBalance(balance: ShortBalance): ShortBalance {
  const hideTotal = Boolean(Number(balance.remainingAmount)) && !Number(balance.totalAmount);
  return { ...balance, hideTotal, ...(hideTotal && { totalAmount: balance.remainingAmount }) };
}

function completeBalances(costControl: CostControl): CostControl {
  const { currentExtraoptions } = costControl;
  if (!currentExtraoptions?.shortBalanceList) return costControl;
  const shortBalanceList = currentExtraoptions.shortBalanceList.map(completeBalance);
  return { ...costControl, currentExtraoptions: { ...currentExtraoptions, shortBalanceList } };
}

export const {
  Types: DashboardActionTypes,
  Actions: DashboardActions,
  Selectors: DashboardSelectors,
  reducer,
} = slice('dashboard', INITIAL_STATE, (on) => ({
  loadDashboardRequest: on((data: DashboardRequest) => ({ data }), {
    dashboardConfig: null,
    loading: true,
    payment: null,
    error: null,
    creditCards: null,
  }),
  loadDashboardSuccess: on(
    (response: LoadedDashboard) => ({ response }),
    (_, { response: { profile, labels, config, costControl } }) => ({
      profile: profile ?? null,
      heirarchy: null,
      labels,
      config,
      creditCards: null,
      costControl: costControl ? completeBalances(costControl) : (costControl ?? null),
      error: false,
      loading: false,
    }),
  ),
  loadDashboardFailure: on(none, { error: true, loading: false, costControl: null, creditCards: null }),
  getPaymentRequest: on((data: DashboardRequest) => ({ data }), {
    paymentLoading: true,
    paymentError: null,
    payment: null,
    loading: true,
    paymentErrorMessage: null,
  }),
  getPaymentSuccess: on(
    (response: Payment) => ({ response }),
    (_, { response }) => ({ paymentLoading: false, paymentError: false, payment: response }),
  ),
  getPaymentFailure: on(
    (error: string) => ({ error }),
    (_, { error }) => ({ paymentLoading: false, paymentError: true, payment: null, paymentErrorMessage: error }),
  ),
  saveDiscovery: on(
    (response: Discovery) => ({ response }),
    (_, { response: { dashboardConfig, trayConfig } }) => ({ dashboardConfig, trayConfig }),
  ),
  saveDiscoveryNonquorvel: on(
    (response: Discovery) => ({ response }),
    (_, { response: { dashboardConfig, trayConfig } }) => ({ dashboardConfig, trayConfig, loading: false }),
  ),
  resetDashboard: on(none, {
    dashboardConfig: null,
    trayConfig: null,
    loading: false,
    costControl: null,
    creditCards: null,
    isCostControlTagged: false,
  }),
  changeTrayVisibility: on(none, ({ trayVisible }) => ({ trayVisible: !trayVisible })),
  backPressed: on(none, ({ backPressed }) => ({ backPressed: !backPressed })),
  changeIDSVisibility: on(none, ({ IDSVisible }) => ({ IDSVisible: !IDSVisible })),
  changeAdobeVisibility: on(none, ({ AdobeVisible }) => ({ AdobeVisible: !AdobeVisible })),
  setCostControlTagging: on(
    (isTagged: boolean) => ({ isTagged }),
    (_, { isTagged }) => ({ isCostControlTagged: isTagged }),
  ),
}));
