import { type ApiRoutes, MW } from '../apiHelpers.ts';
import { CACHE_SECONDS } from './roaming.ts';

export const app: ApiRoutes = {
  'GET /sso/api-gateway/system/labels/': () => MW.success({ labels: [] }),
  'GET /sso/api-gateway/system/configurations/': ({ phone }) => {
    const { billing_orb_enable_pdf_download: isOn = true } = phone.switches;
    return MW.success({
      systemProperties: [
        { key: 'billing_orb_enable_pdf_download', value: String(isOn) },
        { key: 'roaming_cache_delay', value: String(CACHE_SECONDS) },
      ],
    });
  },
};
