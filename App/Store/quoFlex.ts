import { type Checked, optional, record, text } from './check';
import { none, slice } from './slice';

export const flexStatus = record({ errorCode: text, payload: optional(record({ id: text })) });
/** `gracePeriod` is set while an expired plan waits for its payment. */
export type FlexStatus = Checked<typeof flexStatus> & { payload?: { gracePeriod?: unknown } };

export const INITIAL_STATE = {
  /** What the subscriber pays for each month, and when. */
  quoFlexStatusData: null as FlexStatus['payload'] | null,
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
    (data: FlexStatus) => ({ data }),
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
