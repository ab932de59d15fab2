import { isLineInDoubt } from '../Store/auth';
import { store } from '../Store/store';
import type { ApiError } from './apiResponse';
import { SessionManager } from './sessionManager';

/** Milliseconds for which an early answer is as good as a new one. */
const FRESH = 30_000;

interface Question<T, About> {
  about: About;
  since: number;
  session: AbortSignal;
  line: object;
  answer: Promise<T>;
  /** Absent until the answer has come. */
  given?: { answer: T };
}

/**
 * Makes a call that can also be sent `prefetch`, before its answer is needed. Whoever makes it soon afterwards, in the
 * same session and about the same, is given that answer: if it is there already, without a promise, so that all such are
 * drawn at once.
 */
export function prefetchable<T, About = void>(
  ask: (about: About) => Promise<T>,
  isSame: (former: About, present: About) => boolean = () => true,
) {
  let asked: Question<T, About> | undefined;

  function takeOrAsk(about: About): T | Promise<T> {
    const former = asked;
    asked = undefined;
    const isGood =
      former &&
      Date.now() - former.since < FRESH &&
      former.session === SessionManager.signal() &&
      former.line === SessionManager.line() &&
      !isLineInDoubt(store.getState().auth) &&
      isSame(former.about, about);
    if (!isGood) return ask(about);
    if (former.given) return former.given.answer;
    return former.answer.catch((failure: ApiError) => {
      if (failure.status === 401) throw failure; // the session has been renewed for it once
      return ask(about);
    });
  }

  function prefetch(about: About) {
    const question: Question<T, About> = {
      about,
      since: Date.now(),
      session: SessionManager.signal(),
      line: SessionManager.line(),
      answer: ask(about),
    };
    asked = question;
    question.answer.then(
      (answer) => {
        question.given = { answer };
      },
      () => undefined, // told to whoever takes it
    );
  }

  return Object.assign(takeOrAsk, { prefetch });
}
