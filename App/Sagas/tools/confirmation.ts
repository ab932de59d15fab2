// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types the result of a yield as any

import { getContext, setContext } from 'redux-saga/effects';
import { getAge } from '../../Platform/getAge';

const MAX_AGE_MS = 60_000;

/**
 * Call this when the user confirms a payment that first needs other requests. `runPayment` then refuses it after a minute,
 * because the system may have stopped the app in the meantime, and the user may return hours later. `watchChange` does so.
 */
export function* noteConfirmation(): Generator<any, void, any> {
  yield setContext({ confirmationTime: Date.now() });
}

export function* isConfirmationOutdated(): Generator<any, boolean, any> {
  const confirmationTime: number | undefined = yield getContext('confirmationTime');
  return confirmationTime !== undefined && getAge(confirmationTime) > MAX_AGE_MS;
}
