import type { ContactRole } from '../Customer/contactRoles';
import { type Checked, record, text } from './check';
import { type AnyField, none, setField, slice } from './slice';

export const flexPlan = record({ id: text });
/** `gracePeriod` is set while an expired plan waits for its payment. */
export type FlexPlan = Checked<typeof flexPlan> & { gracePeriod?: unknown };

export const INITIAL_STATE = {
  /** What the subscriber pays for each month, and when. */
  quoFlexStatusData: null as FlexPlan | null,
  quoFlexScheduleId: null as string | null,
  serverError: null as unknown,
  loading: false,
  /** The number that moves to the Flex plan, chosen among the customer's own. */
  selectedSubscriber: null as ContactRole | null,
  /** A top-up was paid since the list of plans was opened: an owed advance credit no longer stops the move to Flex. */
  isPrepaidToFlexEnabled: false,
  /** The top-up that runs pays that credit back. */
  showFlexJourneyDebtPaymentSuccess: false,
};

export const {
  Types: QuoFlexTypes,
  Actions: QuoFlexActions,
  Selectors: QuoFlexSelectors,
  reducer: quoFlexReducer,
} = slice('quoFlex', INITIAL_STATE, (on) => ({
  saveSelectedSubscriberFlex: on(
    (item: ContactRole | null) => ({ item }),
    (_, { item }) => ({ selectedSubscriber: item }),
  ),
  getQuoFlexStatusDataAttempt: on(none, { loading: true }),
  getQuoFlexStatusDataSuccess: on(
    (data: { payload?: FlexPlan }) => ({ data }),
    (_, { data: { payload } }) => ({
      quoFlexStatusData: payload ?? null,
      quoFlexScheduleId: payload?.id ?? null,
      serverError: null,
      loading: false,
    }),
  ),
  getQuoFlexStatusDataError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ quoFlexStatusData: null, quoFlexScheduleId: null, serverError: error, loading: false }),
  ),
  setFlexProps: on((...[prop, data]: AnyField<typeof INITIAL_STATE>) => ({ prop, data }), setField),
}));
