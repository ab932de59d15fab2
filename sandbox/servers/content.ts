import { dashboardContent } from '../content/dashboard.ts';
import { landingContent } from '../content/landing.ts';
import { trayContent } from '../content/tray.ts';
import type { Server } from '../server.ts';

/** The files that the operator's content team keeps; the pictures are served by `servePictures`. */
export const content: Server = {
  'GET /sca/prod/dashboardcmsconfig_v11.json': ({ headers }) => ({
    body: dashboardContent(`http://${headers.host}/sca/prod/pictures`),
  }),
  'GET /sca/prod/sca_landing_config_v2.json': ({ headers, phone: { switches } }) => ({
    body: { ...landingContent(`http://${headers.host}/sca/prod/pictures`), ...switches },
  }),
  'GET /sca/prod/tray_config_v3.json': () => ({ body: trayContent }),
};
