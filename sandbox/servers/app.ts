import { MW, type Server } from '../server.ts';
import { CACHE_SECONDS } from './roaming.ts';

/** What the operator sets for every customer. */
export const app: Server = {
  'GET /sso/api-gateway/system/labels/': () => MW.given({ labels: [] }),
  'GET /sso/api-gateway/system/configurations/': () =>
    MW.given({
      systemProperties: [
        { key: 'billing_orb_enable_pdf_download', value: 'true' },
        { key: 'roaming_cache_delay', value: String(CACHE_SECONDS) },
      ],
    }),
};
