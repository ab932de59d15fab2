import type { FastifyRequest } from 'fastify';
import type { People, Person } from './people.ts';
import type { SandboxPhone } from './phones.ts';

/** A feature's calls, keyed by "GET /path". Register them in `api/index.ts`. */
export type ApiRoutes = Record<string, (request: SandboxRequest) => SandboxResponse>;

export interface SandboxRequest {
  /** The phone's customer. Changes last until the sandbox stops. */
  person: Person;
  phone: SandboxPhone;
  /** For calls about someone other than the phone's customer. */
  people: People;
  params: Record<string, string>;
  query: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: JSON, or the `URLSearchParams` of a form, depending on the call
  body: any;
  headers: Record<string, string | undefined>;
}

/** `status` defaults to 200. A `Buffer` is sent as a file, any other body as JSON. */
export interface SandboxResponse {
  status?: number;
  body?: unknown;
}

/** Always status 200, even for errors: the body tells whether the call succeeded. */
export const MW = {
  success: (transactionSuccess: unknown): SandboxResponse => ({ body: { transactionStatus: 0, transactionSuccess } }),
  error: (faultCode: string, faultMessage = 'Refused'): SandboxResponse => ({
    body: { transactionStatus: 1, transactionFault: { faultCode, faultMessage } },
  }),
};

export const prime = {
  success: (payload: unknown): SandboxResponse => ({ body: { errorCode: 'no_error', payload } }),
  error: (errorCode: string): SandboxResponse => ({ body: { errorCode } }),
};

/** Digital sales has its own session. Without an access token, its calls respond with 401. */
export const requireSession = (server: ApiRoutes): ApiRoutes =>
  Object.fromEntries(
    Object.entries(server).map(([name, respond]) => [
      name,
      (request) => (request.headers.authorization ? respond(request) : { status: 401, body: {} }),
    ]),
  );

/** The newer services respond with the bare content, or with an HTTP status and an error code. */
export const DXL = {
  success: (body: unknown): SandboxResponse => ({ body }),
  error: (status: number, code: string, message = 'Refused'): SandboxResponse => ({ status, body: { code, message } }),
};

type Name = keyof People;
/** Keyed by person. People with several lines can have a separate record for each further line, keyed by line id. */
type Table<T> = Partial<Record<Name | `SUB-${number}`, T>>;

type Records<T> = (phone: SandboxPhone, name?: Name, line?: string) => T;

/**
 * Stores a feature's records by person, with a separate copy for each phone. Changes last until the sandbox stops.
 *
 *     const bills = createRecords<Bill>({ ana: { amount: 142.5 } });
 *     bills(phone)                // record of the signed-in person; undefined for everyone but Ana
 *     bills(phone, 'elena')       // record of another person
 *     bills(phone, 'elena', id)   // record of one of her lines
 *
 *     const cards = createRecords<Card[]>({ ana: [card] }, []);
 *     cards(phone).push(…)        // people who aren't in the table start with an empty list
 */
export function createRecords<T extends object>(table: Table<T>): Records<T | undefined>;
export function createRecords<T extends object>(table: Table<T>, empty: T): Records<T>;
export function createRecords<T extends object>(table: Table<T>, empty?: T) {
  const copies = new WeakMap<SandboxPhone, Table<T>>();
  return (phone: SandboxPhone, name = phone.person, line = phone.chosenLines[name]) => {
    const records = copies.get(phone) ?? structuredClone(table);
    copies.set(phone, records);
    const key = line && line in records ? (line as keyof Table<T>) : name;
    records[key] ??= structuredClone(empty);
    return records[key];
  };
}

export const getSelectedLineId = ({ phone, person }: Pick<SandboxRequest, 'phone' | 'person'>) =>
  phone.chosenLines[phone.person] ?? person.selectedLine;

export const DAY_MS = 24 * 60 * 60 * 1000;

/** The operator's times are Romanian clock times without an offset: "2026-12-31T15:16:39". */
export const getOperatorTime = () =>
  new Date().toLocaleString('sv-SE', { timeZone: 'Europe/Bucharest' }).replace(' ', 'T');

/** Midnight, this many days from today, so that sample data never gets old. */
export function inDays(days: number) {
  const today = Date.parse(getOperatorTime().slice(0, 10));
  return `${new Date(today + days * DAY_MS).toISOString().slice(0, 10)}T00:00:00`;
}

/** Like `inDays`, in the format "31.12.2026". */
export const dateInDays = (days: number) => inDays(days).slice(0, 10).split('-').reverse().join('.');

export const toSandboxRequest = ({ phone, people, params, query, body, headers }: FastifyRequest) =>
  ({ person: people[phone.person], phone, people, params, query, body, headers }) as SandboxRequest;
