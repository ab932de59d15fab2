import { dashboardContent } from '../content/dashboard.ts';
import { picture, pictureNames } from '../content/pictures.ts';
import { trayContent } from '../content/tray.ts';
import type { Server } from './index.ts';

const FOLDER = '/sca/prod';

/** The files that the operator's content team keeps. */
export const content: Server = {
  [`GET ${FOLDER}/dashboardcmsconfig_v11.json`]: ({ headers }) => ({
    body: dashboardContent(`http://${headers.host}${FOLDER}/pictures`),
  }),
  [`GET ${FOLDER}/tray_config_v3.json`]: () => ({ body: trayContent }),
  ...Object.fromEntries(
    pictureNames.map((name) => [
      `GET ${FOLDER}/pictures/${name}.svg`,
      () => ({ type: 'image/svg+xml', body: picture(name) }),
    ]),
  ),
};
