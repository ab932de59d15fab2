import type { AxiosRequestConfig } from 'axios';
import type { Check } from '../Store/check';
import { type CallFailure, send } from './answer';
import { tellIfDown } from './primeClient';
import { clients } from './providers';

export { failureOf, given, payload, transaction } from './answer';

/** Milliseconds for what its customer waits for: a connection that has died would stay silent for minutes. */
export const PROMPT = 30_000;

interface Call extends AxiosRequestConfig {
  /** The customer asked for nothing that needs it: its failure is told nowhere but where its answer would stand. */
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
