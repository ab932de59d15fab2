import { anything, record, type Schema } from '../Store/tools/schema';
import { type Barrings, barringResponse, type Diversions, diversionResponse } from '../Store/volte';
import { keepNulls } from './http/createClient';
import { INTERACTIVE_TIMEOUT_MS, nonEmpty, payload, request } from './http/request';

export const ENDPOINTS = {
  diversion: '/volte/api/diversion',
  barringOutgoing: '/volte/api/barring/outgoing',
  barringIncoming: '/volte/api/barring/incoming',
};

/** Any payload means that the change was accepted, whatever the error code. */
const acceptedResponse: Schema<unknown> = (body, path) =>
  nonEmpty(anything)(record({ payload: anything })(body, path).payload, `${path}.payload`);

const getSettings = <T>(url: string, schema: Schema<T>) =>
  request('primeClient', { url, timeout: INTERACTIVE_TIMEOUT_MS, parseReviver: keepNulls }, payload(schema));
const saveSettings = (url: string, data: object) =>
  request('primeClient', { method: 'post', url, data, timeout: INTERACTIVE_TIMEOUT_MS }, acceptedResponse);

/** Call forwarding and barring. All settings are always sent, including unknown fields and nulls. */
export const volteService = {
  getVolteDiversion: () => getSettings(ENDPOINTS.diversion, nonEmpty(diversionResponse)),
  getVolteBarringOutgoing: () => getSettings(ENDPOINTS.barringOutgoing, barringResponse),
  getVolteBarringIncoming: () => getSettings(ENDPOINTS.barringIncoming, barringResponse),
  setVolteDiversion: (data: { diversion: Diversions }) => saveSettings(ENDPOINTS.diversion, data),
  setVolteBarringOutgoing: (data: { barrings: Barrings }) => saveSettings(ENDPOINTS.barringOutgoing, data),
  setVolteBarringIncoming: (data: { barrings: Barrings }) => saveSettings(ENDPOINTS.barringIncoming, data),
};
