import type { ApiRoutes } from '../apiHelpers.ts';

/** The magazine has its own origin, on the port after the operator's. */
const getMagazineHost = (host = '') => host.replace(/\d+$/, (port) => `${Number(port) + 1}`);

export const quoZoomPlatform: ApiRoutes = {
  'GET /sca/prod/zoom.json': ({ headers: { host } }) => ({
    body: [
      {
        title:
          'Cinci trucuri pentru poze de iarnă pe care le faci cu telefonul din buzunar, chiar și la minus zece grade',
        link: `http://${getMagazineHost(host)}/poze-de-iarna`,
        photo: `http://${host}/sca/prod/pictures/winter.svg`,
      },
    ],
  }),
};
