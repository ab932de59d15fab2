import { Images } from '../Theme/Images';

/** Product families of cable services, spelt as in the back end's responses. */
export const ORB_SERVICE_NAMES = {
  orbDigital: 'TV Digital',
  orbInternet: 'Internet',
  orbTelecomm: 'Telefonie Business',
  orbStandard: 'TV Standard',
};

const { orbDigital, orbInternet, orbStandard, orbTelecomm } = ORB_SERVICE_NAMES;
const SERVICE_IMAGES = new Map([
  [orbDigital, Images.icTV],
  [orbStandard, Images.icTV],
  [orbInternet, Images.icRouter],
  [orbTelecomm, Images.icOrbTelecom],
]);

export const ServiceToImageMapper = (family = '') => SERVICE_IMAGES.get(family) ?? Images.icORBMobile;
