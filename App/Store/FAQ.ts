import type { Tokens } from './auth';
import { type Infer, list, optional, record, text } from './tools/schema';
import { noPayload, slice } from './tools/slice';

/** Title and content are HTML. */
export const question = record({
  title: text,
  content: optional(list(record({ value: text }))),
  /** The first tag is the category. */
  categoryTags: optional(list(text)),
  /** Customer types that can see the question. */
  eligibleUsers: optional(list(text)),
});
export type Question = Infer<typeof question>;

export const INITIAL_STATE = {
  /** Set by both requests; the first response resets it. */
  loading: false,
  /** One array per page. */
  FAQList: [] as Question[][],
  error: null as unknown,
  /** Whether the operator has switched on the assistant. Null until loaded, false if the request failed. */
  isKiruOn: null as boolean | null,
};

export const {
  Actions: FAQActions,
  Selectors: FAQSelectors,
  reducer: FAQReducer,
} = slice('FAQ', INITIAL_STATE, (on) => ({
  FAQRequest: on(noPayload, { loading: true }),
  FAQSuccess: on(
    (successData: Question[][]) => ({ successData }),
    (_, { successData }) => ({ loading: false, FAQList: successData }),
  ),
  FAQFailure: on(
    (failureData: unknown) => ({ failureData }),
    (_, { failureData }) => ({ loading: false, error: failureData }),
  ),
  isKiruOnRequest: on(noPayload, { loading: true }),
  isKiruOnSuccess: on(
    (successStatus?: boolean) => ({ successStatus }),
    (_, { successStatus = null }) => ({ loading: false, isKiruOn: successStatus }),
  ),
  isKiruOnFailure: on(
    (failureData: unknown) => ({ failureData }),
    (_, { failureData }) => ({ loading: false, isKiruOn: false, error: failureData }),
  ),
  /** Dispatched when the assistant's web page has renewed the session. */
  takeAssistantTokens: on((tokens: Tokens) => ({ tokens })),
  /** Ends the session, because the assistant's web page asks the user to sign in again. */
  leaveForSignIn: on(noPayload),
}));
