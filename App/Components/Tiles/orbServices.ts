import { Images } from '../../Theme/Images';

/** The product families of cable services, spelt as in the answers of the back end. */
export const ORB_SERVICE_NAMES = {
  orbDigital: 'TV Digital',
  orbInternet: 'Internet',
  orbTelecomm: 'Telefonie Business',
  orbStandard: 'TV Standard',
};

const { orbDigital, orbInternet, orbStandard, orbTelecomm } = ORB_SERVICE_NAMES;
const PICTURES = new Map([
  [orbDigital, Images.icTV],
  [orbStandard, Images.icTV],
  [orbInternet, Images.icRouter],
  [orbTelecomm, Images.icOrbTelecom],
]);

export const ServiceToImageMapper = (family = '') => PICTURES.get(family) ?? Images.icORBMobile;
