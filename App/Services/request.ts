import type { AxiosRequestConfig } from 'axios';
import type { Check } from '../Store/check';
import { type CallFailure, send } from './answer';
import { tellIfDown } from './primeClient';
import { clients } from './providers';

export { failureOf, given, payload, transaction } from './answer';

/** The time-out of a call that the customer waits for: over a dead connection it would take minutes to fail. */
export const PROMPT = 30_000;

interface Call extends AxiosRequestConfig {
  /** The customer hasn't asked for it: if it fails, only the place where its answer would stand says so. */
  isUnasked?: boolean;
}

/**
 * Asks a server of the operator. `read` says what the app relies on in the answer, and in which envelope it comes: a
 * check as it is for a bare body, `transaction(check)` for the gateway's, `payload(check)` for digital sales'. Gives what
 * it finds; fails with a `CallFailure`.
 */
export async function request<T>(
  client: keyof typeof clients,
  { isUnasked, ...call }: Call,
  read: Check<T>,
): Promise<T> {
  try {
    return await send(clients[client], call, read);
  } catch (failure) {
    if (client === 'primeClient' && !isUnasked) tellIfDown(failure as CallFailure);
    throw failure;
  }
}
