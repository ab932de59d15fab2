import { Images } from '../../Theme/Images';

const { allOffers, exclusive, idCard, passes, promotion } = Images.TopUp;

/** By the code of the category. */
const ICONS: Record<string, number> = {
  PROM: promotion,
  INTL: Images.icInternetGlobeCountry,
  INET: Images.dataSharing,
  ROAM: Images.Roaming.plane,
  OTTP: passes,
  AJUT: Images.icCarer,
  EXCL: exclusive,
};

/** Of one category's chip; those of unknown codes have none. */
export const chipIcon = (code = '') => (code === 'Toate' ? allOffers : ICONS[code]);
export const offerIcon = (code = '') => ICONS[code] ?? idCard;
