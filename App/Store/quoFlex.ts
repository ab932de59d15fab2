import { type Checked, record, text } from './check';
import { none, slice } from './slice';

export const flexPlan = record({ id: text });
/** `gracePeriod` is set while an expired plan waits for its payment. */
export type FlexPlan = Checked<typeof flexPlan> & { gracePeriod?: unknown };

export const INITIAL_STATE = {
  /** What the subscriber pays for each month, and when. */
  quoFlexStatusData: null as FlexPlan | null,
  quoFlexScheduleId: null as string | null,
  serverError: null as unknown,
  loading: false,
};

export const {
  Types: QuoFlexTypes,
  Actions: QuoFlexActions,
  Selectors: QuoFlexSelectors,
  reducer: quoFlexReducer,
} = slice('quoFlex', INITIAL_STATE, (on) => ({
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
}));
