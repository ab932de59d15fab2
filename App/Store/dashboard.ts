import type { AppUser, LegacyRole } from '../Customer/appUser';
import type { TrayFile } from '../Customer/trayContent';
import type { Configurations } from './app';
import {
  amount,
  anything,
  boolean,
  type Infer,
  list,
  numericAmount,
  optional,
  parseAmount,
  record,
  strictOptional,
  text,
} from './schema';
import { noPayload, slice } from './slice';

const profile = record({
  /** The day of the month on which the allowances start anew. */
  billCycleDate: optional(amount),
  isVMB: anything,
  isTobe: anything,
  activationDate: optional(text),
  subscriberEffectiveDate: optional(text),
});
export type Profile = Infer<typeof profile>;

/** What is left of one allowance. Nothing is sure of it: an odd one must not hide the others. */
const shortBalance = record({
  /** What it is an allowance of: "data", "voice", "sms", "chunk", "vas" or "cvt". */
  amountTypeId: optional(text),
  amountUnit: optional(text),
  remainingAmount: optional(amount),
  totalAmount: optional(amount),
});
export type ShortBalance = Infer<typeof shortBalance> & { hideTotal?: boolean };

/** What is paid beside the subscription. */
const additionalCost = record({
  totalCost: optional(amount),
  currency: optional(text),
  /** Roaming was used for longer than is usual. */
  dataCostIsAbusive: optional(boolean),
  smsCostIsAbusive: optional(boolean),
  voiceCostIsAbusive: optional(boolean),
});

const paper = { invoiceNo: optional(amount), issueDate: optional(text) };

/** What the dashboard relies on in the back ends' answers. */
export const dashboardResponses = {
  profile,
  costControl: record({
    currentExtraoptions: strictOptional(record({ shortBalanceList: strictOptional(list(shortBalance)) })),
    additionalCost: optional(additionalCost),
  }),
  credit: record({ balance: numericAmount, balanceValidity: optional(text) }),
  invoice: record({ ...paper, invoiceAmount: numericAmount }),
  /** Of a line that somebody else pays for: no amount is shown. */
  othersInvoice: record({ ...paper, invoiceAmount: optional(numericAmount) }),
  cableBalance: record({
    bill: record({ id: optional(amount), paymentDueDate: optional(text), amountDue: record({ value: numericAmount }) }),
  }),
};

export type Credit = Infer<typeof dashboardResponses.credit> & {
  /** What the back end itself counts with, where that is another amount: a payment of the last minutes is missing. */
  usable?: number | string;
};
export type Invoice = Infer<typeof dashboardResponses.othersInvoice>;
export type CableBalance = Infer<typeof dashboardResponses.cableBalance>;
export type CostControl = Infer<typeof dashboardResponses.costControl>;

export interface DashboardRequest {
  user: AppUser;
  /** The profile of the selected subscription; empty for somebody without one. */
  userData: LegacyRole;
}

export type PaymentTileData = Invoice | Credit | CableBalance;
type Discovery = { dashboardConfig: string; trayConfig: TrayFile | null };

/** What holds up no figure: each fills its own field when it comes. */
export interface Details {
  profile: Profile | null;
  labels: unknown;
  config: Configurations | null;
  trayConfig: TrayFile | null;
  trayError: boolean;
  trayLoading: boolean;
}

/** A load ends with the consumption, which a cable customer has none of. */
interface LoadedDashboard extends Partial<Details> {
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
  config: null as Configurations | null,
  /** What the payment tile shows: an invoice, the prepaid credit, or a cable customer's balance. */
  payment: null as PaymentTileData | null,
  paymentLoading: false,
  paymentError: null as boolean | null,
  /** The content of the dashboard, cut down to this customer, as JSON text. */
  dashboardConfig: null as string | null,
  /** There is no content to show. */
  contentError: null as boolean | null,
  trayConfig: null as TrayFile | null,
  trayError: false,
  trayLoading: false,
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
  const hideTotal = Boolean(parseAmount(balance?.remainingAmount)) && !parseAmount(balance.totalAmount);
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
  // What is shown stays until there is something newer.
  loadDashboardRequest: on((data: DashboardRequest) => ({ data }), {
    loading: true,
    error: null,
    contentError: null,
    creditCards: null,
    trayLoading: true,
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
  loadDashboardFailure: on(noPayload, { error: true, loading: false, creditCards: null }),
  saveDetails: on(
    (response: Partial<Details>) => ({ response }),
    (_, { response }) => response,
  ),
  getPaymentRequest: on((data: DashboardRequest) => ({ data }), {
    paymentLoading: true,
    paymentError: null,
    paymentErrorMessage: null,
  }),
  getPaymentSuccess: on(
    (response: PaymentTileData) => ({ response }),
    (_, { response }) => ({ paymentLoading: false, paymentError: false, payment: response }),
  ),
  getPaymentFailure: on(
    (error: string) => ({ error }),
    (_, { error }) => ({ paymentLoading: false, paymentError: true, paymentErrorMessage: error }),
  ),
  saveDiscovery: on(
    (response: Discovery) => ({ response }),
    (_, { response: { dashboardConfig, trayConfig } }) => ({ dashboardConfig, trayConfig, contentError: false }),
  ),
  saveDiscoveryNonquorvel: on(
    (response: Discovery) => ({ response }),
    (_, { response: { dashboardConfig, trayConfig } }) => ({
      dashboardConfig,
      trayConfig,
      contentError: false,
      loading: false,
    }),
  ),
  discoveryFailure: on(noPayload, { contentError: true }),
  resetDashboard: on(noPayload, {
    dashboardConfig: null,
    trayConfig: null,
    loading: false,
    costControl: null,
    creditCards: null,
    isCostControlTagged: false,
  }),
  changeTrayVisibility: on(noPayload, ({ trayVisible }) => ({ trayVisible: !trayVisible })),
  backPressed: on(noPayload, ({ backPressed }) => ({ backPressed: !backPressed })),
  changeIDSVisibility: on(noPayload, ({ IDSVisible }) => ({ IDSVisible: !IDSVisible })),
  changeAdobeVisibility: on(noPayload, ({ AdobeVisible }) => ({ AdobeVisible: !AdobeVisible })),
  setCostControlTagging: on(
    (isTagged: boolean) => ({ isTagged }),
    (_, { isTagged }) => ({ isCostControlTagged: isTagged }),
  ),
}));
