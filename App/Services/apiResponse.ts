import type { AxiosInstance, AxiosRequestConfig, AxiosResponse } from 'axios';
import { recordError, recordOnce } from '../Analytics/crashReporter';
import { anything, record, type Schema, toleratedErrors } from '../Store/schema';

/** A back end's own words about a fault, whichever its envelope. */
interface ErrorBody {
  code?: string;
  errorCode?: string;
  /** Digital sales may send it beside its code. */
  warningCode?: string;
  faultCode?: string;
  message?: string;
  payload?: unknown;
  transactionFault?: { faultCode?: string; faultMessage?: string };
}

const SUCCESS = 'no_error';
/** A server in between answers for one that is down. */
const OUTAGE_STATUSES = [502, 503, 504];
/** The call was passed on, and no answer came back, or none that can be read. */
const NO_RESPONSE_STATUSES = [502, 504];
/** The back end broke down, perhaps after it had done what was asked; not if it names a fault. */
const INTERNAL_SERVER_ERROR = 500;

interface ApiErrorOptions {
  response?: AxiosResponse<ErrorBody | undefined>;
  cause?: unknown;
  isSent?: boolean;
}

/** What every failed call throws. */
export class ApiError extends Error {
  /** The HTTP status; absent when no answer came. */
  readonly status?: number;
  /** The back end's own code for the fault, such as "EC1001". */
  readonly code?: string;
  /** The body of the answer. */
  readonly data?: ErrorBody;
  /** False when the back end has done nothing for it: the call waited for its session in vain. */
  readonly isSent: boolean;

  constructor(url = '', { response, cause, isSent = true }: ApiErrorOptions = {}) {
    super(`${url}: ${isSent ? (response?.status ?? 'no answer') : 'not sent'}`, { cause });
    this.name = 'ApiError';
    const { transactionFault, faultCode, errorCode, code } = response?.data || {};
    const backendCode = transactionFault?.faultCode ?? faultCode ?? errorCode ?? code;
    this.status = response?.status;
    this.code = backendCode == null || backendCode === SUCCESS ? undefined : String(backendCode);
    this.data = response?.data;
    this.isSent = isSent;
  }

  get isDown() {
    return this.status !== undefined && OUTAGE_STATUSES.includes(this.status);
  }

  /** It was sent, and nobody said what became of it, or not in words that we read: a payment may have been made. */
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

/** A back end that answers, and refuses in the body. */
class RejectionError extends Error {}

/** Finds what the gateway gives: `{ transactionStatus: 0, transactionSuccess }`. */
export const transaction =
  <T>(schema: Schema<T>): Schema<T> =>
  (body, path) =>
    schema(record({ transactionSuccess: anything })(body, path).transactionSuccess, `${path}.transactionSuccess`);

/** Finds what the digital-sales back end gives: `{ errorCode: 'no_error', payload }`; without a code, a payload is one. */
export const payload =
  <T>(schema: Schema<T>): Schema<T> =>
  (body, path) => {
    const { errorCode, payload } = record({ errorCode: anything, payload: anything })(body, path);
    if (errorCode && errorCode !== SUCCESS) throw new RejectionError();
    if (!errorCode && payload == null) throw new TypeError(`${path} has neither code nor payload`);
    return schema(payload, `${path}.payload`);
  };

/** Digital sales refuses some requests by giving nothing, without a word. */
export const nonEmpty =
  <T>(schema: Schema<T>): Schema<T> =>
  (value, path) => {
    if (!value) throw new RejectionError();
    return schema(value, path);
  };

/**
 * The gateway's faults come with status 200, and not only where its envelope is expected; those of the TV service without
 * a `transactionStatus`.
 */
const isErrorBody = (body?: { transactionStatus?: unknown; transactionFault?: unknown }) =>
  Number(body?.transactionStatus ?? (body?.transactionFault ? 1 : 0)) !== 0;

/** Sends the call, and gives what `schema` finds in the answer; fails with an `ApiError`. */
export async function send<T>(client: AxiosInstance, call: AxiosRequestConfig, schema: Schema<T>): Promise<T> {
  const { url } = call;
  const response = await client.request(call).catch((cause) => {
    throw cause instanceof ApiError ? cause : new ApiError(url, { response: cause.response, cause });
  });
  try {
    if (isErrorBody(response.data)) throw new RejectionError();
    return schema(response.data, `${url}`);
  } catch (cause) {
    if (!(cause instanceof RejectionError)) recordError(cause); // somebody has changed the answer, or reads it wrongly
    throw new ApiError(url, { response, cause });
  } finally {
    for (const error of toleratedErrors.splice(0)) recordOnce(error);
  }
}
