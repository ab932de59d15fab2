import type { ApiRoutes } from '../apiHelpers.ts';
import { dashboardContent } from '../content/dashboard.ts';
import { landingContent } from '../content/landing.ts';
import { roamingTariffs, TARIFF_KINDS } from '../content/roaming.ts';
import { trayContent } from '../content/tray.ts';

const tariffs = TARIFF_KINDS.map((kind): [string, ApiRoutes[string]] => [
  `GET /sca/prod/new_kivo_roaming_tariffs_${kind}.json`,
  ({ headers }) => ({ body: roamingTariffs(kind, `http://${headers.host}`) }),
]);

/** Files of the operator's content team. `servePictures` serves their images. */
export const content: ApiRoutes = {
  'GET /sca/prod/dashboardcmsconfig_v11.json': ({ headers }) => ({
    body: dashboardContent(`http://${headers.host}/sca/prod/pictures`),
  }),
  'GET /sca/prod/sca_landing_config_v2.json': ({ headers, phone: { switches } }) => ({
    body: { ...landingContent(`http://${headers.host}/sca/prod/pictures`), ...switches },
  }),
  'GET /sca/prod/tray_config_v3.json': () => ({ body: trayContent }),
  ...Object.fromEntries(tariffs),
};
