import type { AxiosRequestConfig } from 'axios';
import type { Check } from '../Store/check';
import { send } from './answer';
import { clients } from './providers';

export { failureOf, given, payload, transaction } from './answer';

/**
 * Asks a server of the operator. `read` says what the app relies on in the answer, and in which envelope it comes: a
 * check as it is for a bare body, `transaction(check)` for the gateway's, `payload(check)` for digital sales'. Gives what
 * it finds; fails with a `CallFailure`.
 */
export const request = <T>(client: keyof typeof clients, call: AxiosRequestConfig, read: Check<T>): Promise<T> =>
  send(clients[client], call, read);
