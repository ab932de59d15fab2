import { MW, type Server } from '../server.ts';
import { CACHE_SECONDS } from './roaming.ts';

/** What the operator sets for every customer. */
export const app: Server = {
  'GET /sso/api-gateway/system/labels/': () => MW.given({ labels: [] }),
  'GET /sso/api-gateway/system/configurations/': ({ phone }) => {
    const { billing_orb_enable_pdf_download: isOn = true } = phone.switches;
    return MW.given({
      systemProperties: [
        { key: 'billing_orb_enable_pdf_download', value: String(isOn) },
        { key: 'roaming_cache_delay', value: String(CACHE_SECONDS) },
      ],
    });
  },
};
