import type { FastifyRequest } from 'fastify';
import type { People, Person } from './people.ts';
import type { SandboxPhone } from './phones.ts';

/** A feature's calls: from "GET /path" to what is answered. The feature joins by its line in `servers/index.ts`. */
export type ApiRoutes = Record<string, (request: SandboxRequest) => SandboxResponse>;

export interface SandboxRequest {
  /** Whose phone calls. What is changed in the record stays so until the sandbox stops. */
  person: Person;
  /** That phone. Its `messages` are the SMS it has received. */
  phone: SandboxPhone;
  /** Everybody, for a call about somebody else. */
  people: People;
  /** What stands in the path for ":name". */
  params: Record<string, string>;
  query: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: a record of JSON, or the `URLSearchParams` of a form, as each call knows
  body: any;
  headers: Record<string, string | undefined>;
}

/** With status 200 unless it says another; the body is sent as JSON, a `Buffer` as a file. */
export interface SandboxResponse {
  status?: number;
  body?: unknown;
}

/** The gateway says in the answer whether a call went well; its status is always 200. */
export const MW = {
  success: (transactionSuccess: unknown): SandboxResponse => ({ body: { transactionStatus: 0, transactionSuccess } }),
  error: (faultCode: string, faultMessage = 'Refused'): SandboxResponse => ({
    body: { transactionStatus: 1, transactionFault: { faultCode, faultMessage } },
  }),
};

/** So does the prime back end. */
export const prime = {
  success: (payload: unknown): SandboxResponse => ({ body: { errorCode: 'no_error', payload } }),
  error: (errorCode: string): SandboxResponse => ({ body: { errorCode } }),
};

/** Its session is one of its own: calls without it are sent to sign in. */
export const requireSession = (server: ApiRoutes): ApiRoutes =>
  Object.fromEntries(
    Object.entries(server).map(([name, answer]) => [
      name,
      (request) => (request.headers.authorization ? answer(request) : { status: 401, body: {} }),
    ]),
  );

/** The newer services give the bare content, or a status and a code. */
export const DXL = {
  success: (body: unknown): SandboxResponse => ({ body }),
  error: (status: number, code: string, message = 'Refused'): SandboxResponse => ({ status, body: { code, message } }),
};

type Name = keyof People;
/** Of people with several numbers, each but the first has a record of its own where it is named, by the line's id. */
type Table<T> = Partial<Record<Name | `SUB-${number}`, T>>;

type Records<T> = (phone: SandboxPhone, name?: Name, line?: string) => T;

/**
 * A feature's records by person, a copy for each phone: what was paid stays paid until the sandbox stops.
 *
 *     const bills = perPhone<Bill>({ ana: { amount: 142.5 } });
 *     bills(phone)            // of whoever is signed in; for anybody but Ana undefined
 *     bills(phone, 'elena')   // of somebody else, and `bills(phone, 'elena', id)` of one line of theirs
 *
 *     const cards = perPhone<Card[]>({ ana: [card] }, []);
 *     cards(phone).push(…)    // whoever isn't in the table begins with an empty list
 */
export function perPhone<T extends object>(table: Table<T>): Records<T | undefined>;
export function perPhone<T extends object>(table: Table<T>, empty: T): Records<T>;
export function perPhone<T extends object>(table: Table<T>, empty?: T) {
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

const DAY = 24 * 60 * 60 * 1000;
/** The operator's times are Romanian clock times without an offset: "2026-12-31T15:16:39". */
export const getOperatorTime = () =>
  new Date().toLocaleString('sv-SE', { timeZone: 'Europe/Bucharest' }).replace(' ', 'T');

/** Midnight, this many days from today, so that sample data never gets old. */
export function inDays(days: number) {
  const today = Date.parse(getOperatorTime().slice(0, 10));
  return `${new Date(today + days * DAY).toISOString().slice(0, 10)}T00:00:00`;
}

export const toSandboxRequest = ({ phone, people, params, query, body, headers }: FastifyRequest) =>
  ({ person: people[phone.person], phone, people, params, query, body, headers }) as SandboxRequest;
