import { MW, type Server } from '../server.ts';

/** What the operator sets for every customer. */
export const app: Server = {
  'GET /sso/api-gateway/system/labels/': () => MW.given({ labels: [] }),
  'GET /sso/api-gateway/system/configurations/': () =>
    MW.given({ systemProperties: [{ key: 'billing_orb_enable_pdf_download', value: 'true' }] }),
};
