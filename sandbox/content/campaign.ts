import type { CampaignOffer } from '../../App/Store/adobe.ts';

/** Offer of the host's campaign service. `pictures` is the URL of the image folder. */
export const campaign = (pictures: string): CampaignOffer => ({
  elementID: 'flex-decembrie',
  title: 'Dublăm internetul',
  content: 'Treci la Quorvel Flex până duminică și ai 60 GB în loc de 30, în fiecare lună.',
  Xbutton: 'show',
  recurrence: '3',
  recurrenceTTL: '60',
  timetodisplay: '3',
  bannerimage: `${pictures}/flex.svg`,
  bannerredirecturl: '/new-kivo/quo-flex',
  bannerredirecturltype: 'intern',
  button1display: 'show',
  button1label: 'Vreau Flex',
  button1type: 'primary',
  button1urltype: 'intern',
  button1action: '/new-kivo/quo-flex',
  button2display: 'show',
  button2label: 'Citește detaliile',
  button2type: 'secondary',
  button2urltype: 'webview',
  button2action: pictures.replace(/\/sca.*/, '/articole/flex'),
});
