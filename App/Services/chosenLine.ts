import { appConfig } from '../Config/appConfig';
import type { ContactRole } from '../Customer/contactRoles';
import { AuthActions, isLineInDoubt } from '../Store/auth';
import { type Infer, optional, record } from '../Store/schema';
import { store } from '../Store/store';
import { ApiError, toApiError } from './apiResponse';
import { ancestors, legacyRole, orbLegacyRole } from './identityRecords';
import { request } from './request';
import { RENEWAL_TIMEOUT_MS, SessionManager, type Tokens, tokensSchema, whenOver } from './sessionManager';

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
type Answer = Infer<typeof selectedIdentity>;
export type ChosenIdentity = Answer['payload'];

/** What the service wants of an entity. Some come with the token of the session, which may be another by then. */
export type ChosenEntity = ContactRole & { refreshToken?: string };

interface Choice {
  data: ChosenEntity;
  outcome: Promise<Answer | undefined>;
  isTaken?: boolean;
}

let newest: Choice | undefined;
let former: Promise<unknown> = Promise.resolve();

/** Not by a client that waits for a renewal of the session: a renewal waits for this call. */
async function ask(data: ChosenEntity, isRenewed = false): Promise<Answer> {
  const signal = SessionManager.signal();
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
    return await SessionManager.exchange(send, ({ payload }) => payload.tokens);
  } catch (failure) {
    if (isRenewed || signal.aborted || (failure as ApiError).status !== 401) throw failure;
    await SessionManager.refreshSession().catch((cause) => {
      throw new ApiError(URL, { cause, isSent: false });
    });
    return ask(data, true);
  }
}

/** Where the answer is lost, the service may act for that line already, and nobody has its tokens: it is told again. */
const isLost = ({ isSent, status }: ApiError) => isSent && status === undefined;
const RETRY_DELAY_MS = 1000;
const sleep = (time = 0) => new Promise((resolve) => setTimeout(resolve, time));

const doubtLine = (isDoubted: boolean) => store.dispatch(AuthActions.doubtLine(isDoubted));

/** Other calls, which would be answered for another line, wait until they are released, or for a while. */
export function holdCalls() {
  let release = () => {};
  const isChosen = new Promise<void>((resolve) => {
    release = resolve;
  });
  SessionManager.correct(whenOver(isChosen));
  return release;
}

function send(data: ChosenEntity) {
  const session = SessionManager.signal();
  const answer = ask(data).catch(async (failure: ApiError) => {
    const isRepeated = newest?.isTaken && newest.data.entityId === data.entityId;
    if (!isLost(failure) || session.aborted || isRepeated) throw failure;
    SessionManager.changeLine();
    doubtLine(true);
    SessionManager.correct(over);
    await sleep(RETRY_DELAY_MS);
    if (session.aborted) throw failure;
    return ask(data);
  });
  const over = whenOver(answer);
  former = over;
  if (isLineInDoubt(store.getState().auth)) SessionManager.correct(over);
  answer.then(
    () => doubtLine(false),
    () => undefined, // told to whoever has chosen
  );
  return answer;
}

/** Whether a newer choice has come through, or will. */
async function isOvertaken(choice: Choice) {
  while (newest && newest !== choice) {
    const newer = newest;
    if (await newer.outcome.catch(() => undefined)) return true;
    if (newest === newer) return false;
  }
  return false;
}

async function inTurn(choice: Choice) {
  const session = SessionManager.signal();
  await former;
  if (session.aborted) throw new ApiError(URL, { isSent: false });
  if (newest !== choice) return undefined;
  try {
    const answer = await send(choice.data);
    if (newest === choice) choice.isTaken = true;
    else if (newest.isTaken) {
      doubtLine(true);
      await send(newest.data).catch(toApiError);
    }
    return (await isOvertaken(choice)) ? undefined : answer;
  } catch (failure) {
    if (await isOvertaken(choice)) return undefined;
    throw failure;
  }
}

/**
 * Makes an entity the one that the session acts for. The service acts for whom it was told last, so that one choice is sent
 * after the other, and again where an older one was answered after it. Gives nothing where a newer choice counts.
 */
export async function chooseLine(data: ChosenEntity) {
  const choice = { data } as Choice;
  newest = choice;
  choice.outcome = inTurn(choice);
  try {
    return await choice.outcome;
  } catch (failure) {
    await sleep(); // an older one that counts now is heard of first
    throw failure;
  }
}
