import { appConfig } from '../Config/appConfig';
import type { ContactRole } from '../Customer/contactRoles';
import { AuthActions, isLineInDoubt } from '../Store/auth';
import { type Infer, optional, record } from '../Store/schema';
import { store } from '../Store/store';
import { ApiError, toApiError } from './apiResponse';
import { ancestors, legacyRole, orbLegacyRole } from './identityRecords';
import { request } from './request';
import { RENEWAL_TIMEOUT_MS, SessionManager, type Tokens, tokensSchema, waitUntilSettled } from './sessionManager';

const URL = 'selectedidentity/sca';

const selectedIdentity = record({
  payload: record({
    tokens: tokensSchema,
    /** The second pair is that of a cable line. */
    response: record({
      legacyRole: optional(legacyRole),
      ancestors: optional(ancestors),
      orbLegacyRole: optional(orbLegacyRole),
      orbAncestors: optional(ancestors),
    }),
  }),
});
type IdentityResponse = Infer<typeof selectedIdentity>;
export type ChosenIdentity = IdentityResponse['payload'];

/** What the service wants of an entity. Some come with the token of the session, which may be another by then. */
export type ChosenEntity = ContactRole & { refreshToken?: string };

interface Choice {
  data: ChosenEntity;
  outcome: Promise<IdentityResponse | undefined>;
  isAccepted?: boolean;
}

let latestChoice: Choice | undefined;
let previousRequest: Promise<unknown> = Promise.resolve();

/** Not by a client that waits for a renewal of the session: a renewal waits for this call. */
async function requestIdentity(data: ChosenEntity, isRenewed = false): Promise<IdentityResponse> {
  const signal = SessionManager.getSignal();
  const send = ({ accessToken, refreshToken }: Tokens) => {
    const call = {
      method: 'post',
      baseURL: `${appConfig.auth_url}/api/identity/`,
      url: URL,
      headers: { react_cookie: `Authorization=${accessToken}` },
      data: data.refreshToken ? { ...data, refreshToken } : data,
      signal,
      timeout: RENEWAL_TIMEOUT_MS,
    };
    return request('sessionClient', call, selectedIdentity);
  };
  try {
    return await SessionManager.requestTokens(send, ({ payload }) => payload.tokens);
  } catch (error) {
    if (isRenewed || signal.aborted || (error as ApiError).status !== 401) throw error;
    await SessionManager.refreshSession().catch((cause) => {
      throw new ApiError(URL, { cause, isSent: false });
    });
    return requestIdentity(data, true);
  }
}

/** Where the answer is lost, the service may act for that line already, and nobody has its tokens: it is told again. */
const hasNoResponse = ({ isSent, status }: ApiError) => isSent && status === undefined;
const RETRY_DELAY_MS = 1000;
const sleep = (delayMs = 0) => new Promise((resolve) => setTimeout(resolve, delayMs));

const setLineInDoubt = (isDoubted: boolean) => store.dispatch(AuthActions.doubtLine(isDoubted));

/** Other calls, which would be answered for another line, wait until they are released, or for a while. */
export function holdCalls() {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  SessionManager.holdCallsUntil(waitUntilSettled(released));
  return release;
}

function sendChoice(data: ChosenEntity) {
  const signal = SessionManager.getSignal();
  const response = requestIdentity(data).catch(async (error: ApiError) => {
    const isRepeated = latestChoice?.isAccepted && latestChoice.data.entityId === data.entityId;
    if (!hasNoResponse(error) || signal.aborted || isRepeated) throw error;
    SessionManager.markLineChanged();
    setLineInDoubt(true);
    SessionManager.holdCallsUntil(settled);
    await sleep(RETRY_DELAY_MS);
    if (signal.aborted) throw error;
    return requestIdentity(data);
  });
  const settled = waitUntilSettled(response);
  previousRequest = settled;
  if (isLineInDoubt(store.getState().auth)) SessionManager.holdCallsUntil(settled);
  response.then(
    () => setLineInDoubt(false),
    () => undefined, // told to whoever has chosen
  );
  return response;
}

/** Whether a newer choice has come through, or will. */
async function isSuperseded(choice: Choice) {
  while (latestChoice && latestChoice !== choice) {
    const newerChoice = latestChoice;
    if (await newerChoice.outcome.catch(() => undefined)) return true;
    if (latestChoice === newerChoice) return false;
  }
  return false;
}

async function sendInOrder(choice: Choice) {
  const signal = SessionManager.getSignal();
  await previousRequest;
  if (signal.aborted) throw new ApiError(URL, { isSent: false });
  if (latestChoice !== choice) return undefined;
  try {
    const response = await sendChoice(choice.data);
    if (latestChoice === choice) choice.isAccepted = true;
    else if (latestChoice.isAccepted) {
      setLineInDoubt(true);
      await sendChoice(latestChoice.data).catch(toApiError);
    }
    return (await isSuperseded(choice)) ? undefined : response;
  } catch (error) {
    if (await isSuperseded(choice)) return undefined;
    throw error;
  }
}

/**
 * Makes an entity the one that the session acts for. The service acts for whom it was told last, so that one choice is sent
 * after the other, and again where an older one was answered after it. Gives nothing where a newer choice counts.
 */
export async function chooseLine(data: ChosenEntity) {
  const choice = { data } as Choice;
  latestChoice = choice;
  choice.outcome = sendInOrder(choice);
  try {
    return await choice.outcome;
  } catch (error) {
    await sleep(); // an older one that counts now is heard of first
    throw error;
  }
}
