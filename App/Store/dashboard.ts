import type { AppUser, LegacyRole } from '../Customer/appUser';
import type { TrayFile } from '../Customer/trayContent';
import type { Configurations } from './app';
import {
  amount,
  anything,
  boolean,
  date,
  type Infer,
  list,
  numericAmount,
  optional,
  parseAmount,
  record,
  strictOptional,
  text,
} from './tools/schema';
import { noPayload, slice } from './tools/slice';
import { shareStructure } from './tools/structuralSharing';

const profile = record({
  /** Day of the month on which allowances are renewed. */
  billCycleDate: optional(amount),
  isVMB: anything,
  isTobe: anything,
  activationDate: optional(text),
  subscriberEffectiveDate: optional(text),
});
export type Profile = Infer<typeof profile>;

/** Remaining amount of one allowance. */
const shortBalance = record({
  /** "data", "voice", "sms", "chunk", "vas" or "cvt". */
  amountTypeId: optional(text),
  amountUnit: optional(text),
  remainingAmount: optional(amount),
  totalAmount: optional(amount),
});
export type ShortBalance = Infer<typeof shortBalance> & { hideTotal?: boolean };

const additionalCost = record({
  totalCost: optional(amount),
  currency: optional(text),
  /** These three are set if the user has exceeded the fair use policy for roaming. */
  dataCostIsAbusive: optional(boolean),
  smsCostIsAbusive: optional(boolean),
  voiceCostIsAbusive: optional(boolean),
});

const paper = { invoiceNo: optional(amount), issueDate: optional(date) };

export const dashboardResponses = {
  profile,
  costControl: record({
    currentExtraoptions: strictOptional(record({ shortBalanceList: strictOptional(list(shortBalance)) })),
    additionalCost: optional(additionalCost),
  }),
  credit: record({ balance: numericAmount, balanceValidity: optional(date) }),
  invoice: record({ ...paper, invoiceAmount: numericAmount }),
  /** For a line that someone else pays for. No amount is shown. */
  othersInvoice: record({ ...paper, invoiceAmount: optional(numericAmount) }),
  cableBalance: record({
    bill: record({ id: optional(amount), paymentDueDate: optional(date), amountDue: record({ value: numericAmount }) }),
  }),
};

export type Credit = Infer<typeof dashboardResponses.credit> & {
  /** Balance according to the back end, if it doesn't include a recent payment yet. */
  usable?: number | string;
};
export type Invoice = Infer<typeof dashboardResponses.othersInvoice>;
export type CableBalance = Infer<typeof dashboardResponses.cableBalance>;
export type CostControl = Infer<typeof dashboardResponses.costControl>;

export interface DashboardRequest {
  user: AppUser;
  /** Profile of the selected line. Empty for users without one. */
  userData: LegacyRole;
}

export type PaymentTileData = Invoice | Credit | CableBalance;
type Discovery = { dashboardConfig: string; trayConfig: TrayFile | null };

/** Data that the dashboard can be shown without. Each field is filled when its response arrives. */
export interface Details {
  profile: Profile | null;
  labels: unknown;
  config: Configurations | null;
  trayConfig: TrayFile | null;
  trayError: boolean;
  trayLoading: boolean;
}

interface LoadedDashboard extends Partial<Details> {
  /** An empty string or object if there is no consumption. Missing for cable customers. */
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
  payment: null as PaymentTileData | null,
  paymentLoading: false,
  paymentError: null as boolean | null,
  /** Dashboard content for this customer, as JSON. */
  dashboardConfig: null as string | null,
  contentError: null as boolean | null,
  trayConfig: null as TrayFile | null,
  trayError: false,
  trayLoading: false,
  creditCards: null as unknown,
  trayVisible: false,
  /** Set by the back button, and reset by the overlay that handles it. */
  backPressed: false,
  IDSVisible: false,
  AdobeVisible: false,
  paymentErrorMessage: null as string | null,
  isCostControlTagged: false,
  /** Time at which all tiles were up to date, in ms since 1970. */
  loadedAt: null as number | null,
};

/** Without a total, uses the remaining amount instead and sets `hideTotal`. */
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
  // Keeps the current data until the response arrives.
  loadDashboardRequest: on((data: DashboardRequest) => ({ data }), {
    loading: true,
    error: null,
    contentError: null,
    creditCards: null,
    trayLoading: true,
  }),
  loadDashboardSuccess: on(
    (response: LoadedDashboard) => ({ response }),
    (previous, { response: { profile, labels, config, costControl } }) => ({
      profile: profile ?? null,
      heirarchy: null,
      labels,
      config,
      creditCards: null,
      costControl: costControl
        ? shareStructure(previous.costControl, completeBalances(costControl))
        : (costControl ?? null),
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
    ({ payment }, { response }) => ({
      paymentLoading: false,
      paymentError: false,
      payment: shareStructure(payment, response),
    }),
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
  noteLoad: on(noPayload, () => ({ loadedAt: Date.now() })),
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
