import { put } from 'redux-saga/effects';
import type { AppUser } from '../Customer/appUser';
import { getEligibleFAQsCBU, getEligibleFAQsEBU, getEligibleFAQsORB } from '../Customer/eligibility';
import { CONSUMERS, isCable } from '../Customer/kinds';
import { faqApi } from '../Services/FAQ';
import { reportUnexpectedError } from '../Services/http/request';
import { SessionManager } from '../Services/http/sessionManager';
import { AuthActions } from '../Store/auth';
import { FAQActions, type Question } from '../Store/FAQ';
import type { ActionOf } from '../Store/tools/slice';
import { endLocalSession } from './auth';
import { call, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';

const PAGE_SIZE = 10;

function questionsFor(questions: Question[], user: AppUser): Question[] {
  if (isCable(user)) return getEligibleFAQsORB(questions);
  const isConsumer = ['CBU', ...CONSUMERS].includes(user.legacyRole?.qlCustomerType ?? '');
  return (isConsumer ? getEligibleFAQsCBU : getEligibleFAQsEBU)(questions, user);
}

const toPages = <T>(items: T[]) =>
  Array.from({ length: Math.ceil(items.length / PAGE_SIZE) }, (_, page) =>
    items.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
  );

function* requestFAQ() {
  const { currentRoute } = yield* select(({ navigation }) => navigation);
  const user = yield* select(({ auth }) => auth.user);
  try {
    const { faqsList = [] } = yield* call(faqApi.getFAQs, currentRoute);
    const pages = user ? toPages(questionsFor(faqsList, user)) : [];
    yield put(pages.length > 0 ? FAQActions.FAQSuccess(pages) : FAQActions.FAQFailure(NO_DATA));
  } catch (error) {
    reportUnexpectedError(error);
    yield put(FAQActions.FAQFailure(NO_DATA));
  }
}
const NO_DATA = 'No Data';

const isKiruOnRequest = createRetryingRequestSaga(
  faqApi.checkIfKiruIsOn,
  ({ payload }) => FAQActions.isKiruOnSuccess(payload),
  FAQActions.isKiruOnFailure,
);

function* takeAssistantTokens({ tokens }: ActionOf<typeof FAQActions.takeAssistantTokens>) {
  yield* call(SessionManager.shareTokens, tokens);
}

/** Ends the session only in the app, without notifying the service or the host. */
const leaveForSignIn = () => endLocalSession(SessionManager.forgetSession, AuthActions.userLogoutSuccess({}));

export function watchFAQ() {
  watchLatest(FAQActions.FAQRequest, requestFAQ);
  watchLatest(FAQActions.isKiruOnRequest, isKiruOnRequest);
  watchLatest(FAQActions.takeAssistantTokens, takeAssistantTokens);
  watchLatest(FAQActions.leaveForSignIn, leaveForSignIn, 'always'); // not cancelled when it ends the session
}
