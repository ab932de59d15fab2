import { type Infer, list, optional, record, text } from './schema';
import { noPayload, slice } from './slice';

/** Question and answer are HTML. */
export const question = record({
  title: text,
  content: optional(list(record({ value: text }))),
  /** The first one is its category. */
  categoryTags: optional(list(text)),
  /** Kinds of customers. */
  eligibleUsers: optional(list(text)),
});
export type Question = Infer<typeof question>;

export interface Tokens {
  accessToken: string;
  refreshToken: string;
}

export const INITIAL_STATE = {
  /** The questions or the assistant's switch are loading; whichever comes first resets it. */
  loading: false,
  /** Page by page. */
  FAQList: [] as Question[][],
  error: null as unknown,
  /** The operator's switch of the assistant; null until it is known. */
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
  /** The assistant's page has renewed the session. */
  takeAssistantTokens: on((tokens: Tokens) => ({ tokens })), // only a saga reacts
  /** It wants its customer to sign in anew. */
  leaveForSignIn: on(noPayload),
}));
