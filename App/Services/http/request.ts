import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { MAX_DATA_AGE_MS } from '../../Platform/appState';
import { getAge } from '../../Platform/getAge';
import { store } from '../../Store/store';
import type { Schema } from '../../Store/tools/schema';
import { type ApiError, send } from './apiResponse';
import { clients } from './clients';
import type { HttpRequest } from './createClient';
import { handleOutage } from './primeClient';

export { nonEmpty, payload, reportUnexpectedError, toApiError, transaction } from './apiResponse';

/** For requests that the user waits for. On a dead connection, they would otherwise take minutes to fail. */
export const INTERACTIVE_TIMEOUT_MS = 30_000;
/** For requests that send photos or files. On Android, the time limit includes the upload. */
export const UPLOAD_TIMEOUT_MS = 120_000;

const { getCurrentRouteKey } = rootNavigationService;

/**
 * Phones may deliver a response only when the user returns to the app hours later. Data is then requested again, because it
 * would replace newer prices.
 */
async function sendUntilCurrent<T>(...[client, call, schema]: Parameters<typeof send<T>>): Promise<T> {
  const sentAt = Date.now();
  const response = await send(client, call, schema);
  const isOutdated = call.method === undefined && getAge(sentAt) >= MAX_DATA_AGE_MS;
  return isOutdated ? sendUntilCurrent(client, call, schema) : response;
}

interface RequestOptions extends HttpRequest {
  /**
   * For background requests. If digital sales is down, they don't open the error screen. Neither do others once the user
   * has left the screen that waits for them.
   */
  isSilent?: boolean;
}

/**
 * Sends a request to one of the operator's servers and returns the validated response. Wrap the schema in `transaction`
 * for responses of the gateway, and in `payload` for those of digital sales. Throws an `ApiError`.
 */
export async function request<T>(
  client: keyof typeof clients,
  { isSilent, ...call }: RequestOptions,
  schema: Schema<T>,
): Promise<T> {
  // The error screen would hide the outcome of an order, even if the order no longer waits for this response.
  const isOrdering = () => store.getState().cart.isOrdering;
  if (client !== 'primeClient' || isSilent || isOrdering()) return sendUntilCurrent(clients[client], call, schema);
  // Read a moment later, because the tap that sends a request may also open the screen that waits for it.
  const initialRouteKey = Promise.resolve().then(getCurrentRouteKey);
  try {
    return await sendUntilCurrent(clients[client], call, schema);
  } catch (error) {
    if (getCurrentRouteKey() === (await initialRouteKey) && !isOrdering()) handleOutage(error as ApiError);
    throw error;
  }
}
