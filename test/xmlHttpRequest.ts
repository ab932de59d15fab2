import { JSDOM } from 'jsdom';

/** Lets the clients send real requests to this server. Only for tests that run in Jest's Node environment. */
export function enableRequests(address: string) {
  globalThis.XMLHttpRequest = new JSDOM('', { url: address }).window.XMLHttpRequest;
}
