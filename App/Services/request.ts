import type { AxiosRequestConfig } from 'axios';
import type { Schema } from '../Store/schema';
import { type ApiError, send } from './apiResponse';
import { handleOutage } from './primeClient';
import { clients } from './providers';

export { nonEmpty, payload, reportUnexpectedError, toApiError, transaction } from './apiResponse';

/** The time-out of a call that the customer waits for: over a dead connection it would take minutes to fail. */
export const INTERACTIVE_TIMEOUT_MS = 30_000;

interface RequestOptions extends AxiosRequestConfig {
  /** The customer hasn't asked for it: if it fails, only the place where its answer would stand says so. */
  isSilent?: boolean;
}

/**
 * Asks a server of the operator. `schema` says what the app relies on in the answer, and in which envelope it comes: a
 * check as it is for a bare body, `transaction(check)` for the gateway's, `payload(check)` for digital sales'. Gives what
 * it finds; fails with an `ApiError`.
 */
export async function request<T>(
  client: keyof typeof clients,
  { isSilent, ...call }: RequestOptions,
  schema: Schema<T>,
): Promise<T> {
  try {
    return await send(clients[client], call, schema);
  } catch (error) {
    if (client === 'primeClient' && !isSilent) handleOutage(error as ApiError);
    throw error;
  }
}
