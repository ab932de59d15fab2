/*
 * Makes the sandbox's data longer, to see how the app copes with large accounts. `respondAtLength`
 * wraps a responder: it strips copy marks from the request, lets the responder work with the
 * originals, then adds marked copies to the lists in the answer. `multiplyLines` changes the
 * people themselves and adds mobile lines with numbers of their own. Both build their extras with
 * `createCopies`.
 */
import type { ContactRole } from '../App/Customer/contactRoles.ts';
import type { SandboxRequest, SandboxResponse } from './apiHelpers.ts';
import { lineId, type People, type Person } from './people.ts';

/**
 * Returns just the extras, numbered from 1: two items with factor 3 give four copies, and factor 1
 * gives none.
 */
const createCopies = <Item>(items: Item[], factor: number, copyItem: (item: Item, copy: number) => Item) =>
  Array.from({ length: factor - 1 }, (_, i) => items.map((item) => copyItem(item, i + 1))).flat();

const LISTS = ['RelatedOffers', 'eligibleOffersList', 'faqsList', 'offersList', 'rechargeHistoryRow'];
/** Fields that differ in each copy, such as "5101~3". */
const FIELDS = ['matrixId', 'offerId', 'offerName', 'summary', 'title'];
/**
 * Global, because marks can pile up: an inner list is lengthened before the outer entry is copied,
 * which can give "5101~1~2".
 */
const COPY = /~\d+/g;

const copyEntry = (entry: unknown, copy: number) =>
  typeof entry === 'object'
    ? JSON.parse(JSON.stringify(entry), (name, value) => (FIELDS.includes(name) ? `${value}~${copy}` : value))
    : `${entry}~${copy}`;

/** Responds with lists that are `dataFactor` times longer. Buying a copy of an offer buys the original. */
export function respondAtLength(
  respond: (request: SandboxRequest) => SandboxResponse,
  request: SandboxRequest,
): SandboxResponse {
  const { phone, params, body } = request;
  if (phone.dataFactor === 1) return respond(request);
  const toOriginal = <T>(record: T): T => JSON.parse(JSON.stringify(record).replace(COPY, ''));
  // A form body is passed on as it is, since `JSON.stringify` turns `URLSearchParams` into "{}".
  const isJson = body && !(body instanceof URLSearchParams);
  const response = respond({ ...request, params: toOriginal(params), body: isJson ? toOriginal(body) : body });
  if (!response.body || Buffer.isBuffer(response.body)) return response;
  const addCopies = (name: string, value: unknown) =>
    LISTS.includes(name) && Array.isArray(value)
      ? [...value, ...createCopies(value, phone.dataFactor, copyEntry)]
      : value;
  return { ...response, body: JSON.parse(JSON.stringify(response.body), addCopies) };
}

/** The operator sends more about each line than the app uses. */
const UNUSED_FIELDS = {
  simSerialNumber: '8940100000000000000',
  activationDate: '2019-04-01T00:00:00',
  pricePlan: 'Nelimitat 60 GB',
  deviceModel: 'Zefir Brisa 7',
};

/**
 * Marks a number as a copy, so no original line may start with it.
 */
const COPIED_NUMBERS = '4073';

function copyLine(line: ContactRole, copy: number): ContactRole {
  // Copy 1 of 40700191003 becomes 4073 + 0001 + 003, which again has 11 digits.
  const serialNumber = `${COPIED_NUMBERS}${String(copy).padStart(4, '0')}${line.subscriber?.serialNumber.slice(-3)}`;
  const subscriber = { ...line.subscriber, serialNumber, subscriberNumber: `S${copy}`, ...UNUSED_FIELDS };
  return { ...line, entityId: lineId(serialNumber), subscriber };
}

/** Gives everyone `factor` times as many mobile lines as in `people.ts`. */
export function multiplyLines(people: People, factor: number) {
  for (const { lines = [], contactRoles = [] } of Object.values<Person>(people))
    for (const entities of [lines, contactRoles]) {
      // Earlier copies are dropped first, so a second call replaces them instead of multiplying
      // them.
      const originals = entities.filter(({ subscriber }) => !subscriber?.serialNumber.startsWith(COPIED_NUMBERS));
      const mobileLines = originals.filter(({ subscriber }) => subscriber);
      // Changes the array in place, so other references to it see the new lines too.
      entities.splice(0, entities.length, ...originals, ...createCopies(mobileLines, factor, copyLine));
    }
}
