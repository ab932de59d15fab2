import { anything, record, type Schema } from '../Store/schema';
import { type Barrings, barringAnswer, type Diversions, diversionAnswer } from '../Store/volte';
import { leaveOutNull } from './createClient';
import { nonEmpty, PROMPT, payload, request } from './request';

export const ENDPOINTS = {
  diversion: '/volte/api/diversion',
  barringOutgoing: '/volte/api/barring/outgoing',
  barringIncoming: '/volte/api/barring/incoming',
};

/** A change was accepted when something comes back, whatever the code beside it says. */
const accepted: Schema<unknown> = (body, at) =>
  nonEmpty(anything)(record({ payload: anything })(body, at).payload, `${at}.payload`);

const read = <T>(url: string, schema: Schema<T>) =>
  request('primeClient', { url, timeout: PROMPT, parseReviver: leaveOutNull('target') }, payload(nonEmpty(schema)));
const write = (url: string, data: object) =>
  request('primeClient', { method: 'post', url, data, timeout: PROMPT }, accepted);

/** Diverted and barred calls. Each record is sent whole, with the null of a diversion that has no target yet. */
export const volteService = {
  getVolteDiversion: () => read(ENDPOINTS.diversion, diversionAnswer),
  getVolteBarringOutgoing: () => read(ENDPOINTS.barringOutgoing, barringAnswer),
  getVolteBarringIncoming: () => read(ENDPOINTS.barringIncoming, barringAnswer),
  setVolteDiversion: (data: { diversion: Diversions }) => write(ENDPOINTS.diversion, data),
  setVolteBarringOutgoing: (data: { barrings: Barrings }) => write(ENDPOINTS.barringOutgoing, data),
  setVolteBarringIncoming: (data: { barrings: Barrings }) => write(ENDPOINTS.barringIncoming, data),
};
