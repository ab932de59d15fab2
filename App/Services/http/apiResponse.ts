import { recordError, recordOnce } from '../../Analytics/crashReporter';
import { anything, record, type Schema, toleratedErrors } from '../../Store/tools/schema';
import { type HttpClient, HttpError, type HttpRequest } from './createClient';

/** Error fields of all back ends. */
interface ErrorBody {
  code?: string;
  errorCode?: string;
  /** Only from digital sales, in addition to `errorCode`. */
  warningCode?: string;
  faultCode?: string;
  message?: string;
  payload?: unknown;
  transactionFault?: { faultCode?: string; faultMessage?: string };
}

const SUCCESS = 'no_error';
/** Sent by a proxy when the server behind it is overloaded or down. */
const OUTAGE_STATUSES = [429, 502, 503, 504];
/** Sent by a proxy that got no valid response from the server, which may still have carried out the request. */
const NO_RESPONSE_STATUSES = [502, 504];
/** Without an error code, the server may have failed after it had carried out the request. */
const INTERNAL_SERVER_ERROR = 500;

/** Firewalls and gateways may respond with a web page and status 200 instead of passing on the request. */
const isWebPage = (body: unknown) => typeof body === 'string' && body.trimStart().startsWith('<');

interface ApiErrorOptions {
  response?: { status: number; data: ErrorBody | undefined };
  cause?: unknown;
  isSent?: boolean;
}

/** Thrown by all failed requests. */
export class ApiError extends Error {
  /** HTTP status. Missing if there was no response. */
  readonly status?: number;
  /** The back end's error code, such as "EC1001". */
  readonly code?: string;
  readonly data?: ErrorBody;
  /** False if the request was never sent, or only rejected because the session had expired. */
  readonly isSent: boolean;

  constructor(url = '', { response, cause, isSent = true }: ApiErrorOptions = {}) {
    super(`${url}: ${isSent ? (response?.status ?? 'no response') : 'not sent'}`, { cause });
    this.name = 'ApiError';
    const { transactionFault, faultCode, errorCode, code } = response?.data || {};
    const backendCode = transactionFault?.faultCode ?? faultCode ?? errorCode ?? code;
    this.status = response?.status;
    this.code = backendCode == null || backendCode === SUCCESS ? undefined : String(backendCode);
    this.data = response?.data;
    this.isSent = isSent;
  }

  /** Whether the response came from a proxy instead of the server. The server hasn't rejected the request. */
  get isDown() {
    return this.status !== undefined && (OUTAGE_STATUSES.includes(this.status) || isWebPage(this.data));
  }

  /**
   * Whether the server has rejected the request. False during an outage, without a response, or if the session had expired
   * and couldn't be renewed.
   */
  get isRejection() {
    return this.isSent && this.status !== undefined && this.status < INTERNAL_SERVER_ERROR && !this.isDown;
  }

  /**
   * Whether the request may have succeeded, for example a payment: it was sent, but we got no response that we
   * understand.
   */
  get isOutcomeUnknown() {
    const { status, isSent, cause } = this;
    if (status === undefined || NO_RESPONSE_STATUSES.includes(status)) return isSent;
    if (status === INTERNAL_SERVER_ERROR) return isSent && this.code === undefined;
    return isSent && status < 300 && !(cause instanceof RejectionError);
  }
}

/** Reports a caught error, unless it is a failed request. Use it where a failed request needs no further handling. */
export function reportUnexpectedError(error: unknown) {
  if (!(error instanceof ApiError)) recordError(error);
}

/** Converts a caught error. Anything but a failed request is a bug in the app, and is reported. */
export function toApiError(error: unknown): ApiError {
  if (error instanceof ApiError) return error;
  reportUnexpectedError(error);
  return new ApiError('the app', { cause: error });
}

/** The back end has rejected the request in the body of a successful response. */
class RejectionError extends Error {}

/** Unwraps the gateway's envelope: `{ transactionStatus: 0, transactionSuccess }`. */
export const transaction =
  <T>(schema: Schema<T>): Schema<T> =>
  (body, path) =>
    schema(record({ transactionSuccess: anything })(body, path).transactionSuccess, `${path}.transactionSuccess`);

/**
 * Unwraps the envelope of digital sales: `{ errorCode: 'no_error', payload }`. A payload without a code is valid, too.
 */
export const payload =
  <T>(schema: Schema<T>): Schema<T> =>
  (body, path) => {
    const { errorCode, payload } = record({ errorCode: anything, payload: anything })(body, path);
    if (errorCode && errorCode !== SUCCESS) throw new RejectionError();
    if (!errorCode && payload == null) throw new TypeError(`${path} has neither code nor payload`);
    return schema(payload, `${path}.payload`);
  };

/** For requests that digital sales rejects by returning an empty payload instead of an error code. */
export const nonEmpty =
  <T>(schema: Schema<T>): Schema<T> =>
  (value, path) => {
    if (!value) throw new RejectionError();
    return schema(value, path);
  };

/**
 * The gateway returns errors with status 200, even for responses that have no envelope. The TV service omits
 * `transactionStatus` from them.
 */
const isErrorBody = (body?: { transactionStatus?: unknown; transactionFault?: unknown }) =>
  Number(body?.transactionStatus ?? (body?.transactionFault ? 1 : 0)) !== 0;

/** Sends a request and returns the validated response. Throws an `ApiError`. */
export async function send<T>(client: HttpClient, call: HttpRequest, schema: Schema<T>): Promise<T> {
  const { url } = call;
  const response = await client.request(call).catch((cause) => {
    if (cause instanceof ApiError) throw cause;
    throw new ApiError(url, { response: cause.response, cause, isSent: cause instanceof HttpError });
  });
  try {
    if (isErrorBody(response.data)) throw new RejectionError();
    if (isWebPage(response.data)) throw new TypeError(`${url} is a web page`);
    return schema(response.data, `${url}`);
  } catch (cause) {
    if (!(cause instanceof RejectionError)) recordOnce(cause); // the response doesn't match the schema
    throw new ApiError(url, { response, cause });
  } finally {
    for (const error of toleratedErrors.splice(0)) recordOnce(error);
  }
}
