import { JSDOM } from 'jsdom';

/** Lets the clients send real requests to this server. Only for tests that run in Jest's Node environment. */
export function enableRequests(address: string) {
  const { XMLHttpRequest } = new JSDOM('', { url: address }).window;
  globalThis.XMLHttpRequest = class extends XMLHttpRequest {
    constructor() {
      super();
      // After a lost connection, jsdom's timer would keep Jest running.
      this.addEventListener('loadend', () => {
        this.timeout = 0;
      });
    }
  };
}
