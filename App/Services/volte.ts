import { anything, record, type Schema } from '../Store/schema';
import { type Barrings, barringResponse, type Diversions, diversionResponse } from '../Store/volte';
import { dropNulls } from './createClient';
import { INTERACTIVE_TIMEOUT_MS, nonEmpty, payload, request } from './request';

export const ENDPOINTS = {
  diversion: '/volte/api/diversion',
  barringOutgoing: '/volte/api/barring/outgoing',
  barringIncoming: '/volte/api/barring/incoming',
};

/** A change was accepted when something comes back, whatever the code beside it says. */
const acceptedResponse: Schema<unknown> = (body, path) =>
  nonEmpty(anything)(record({ payload: anything })(body, path).payload, `${path}.payload`);

const getSettings = <T>(url: string, schema: Schema<T>) =>
  request(
    'primeClient',
    { url, timeout: INTERACTIVE_TIMEOUT_MS, parseReviver: dropNulls('target') },
    payload(nonEmpty(schema)),
  );
const saveSettings = (url: string, data: object) =>
  request('primeClient', { method: 'post', url, data, timeout: INTERACTIVE_TIMEOUT_MS }, acceptedResponse);

/** Diverted and barred calls. Each record is sent whole, with the null of a diversion that has no target yet. */
export const volteService = {
  getVolteDiversion: () => getSettings(ENDPOINTS.diversion, diversionResponse),
  getVolteBarringOutgoing: () => getSettings(ENDPOINTS.barringOutgoing, barringResponse),
  getVolteBarringIncoming: () => getSettings(ENDPOINTS.barringIncoming, barringResponse),
  setVolteDiversion: (data: { diversion: Diversions }) => saveSettings(ENDPOINTS.diversion, data),
  setVolteBarringOutgoing: (data: { barrings: Barrings }) => saveSettings(ENDPOINTS.barringOutgoing, data),
  setVolteBarringIncoming: (data: { barrings: Barrings }) => saveSettings(ENDPOINTS.barringIncoming, data),
};
