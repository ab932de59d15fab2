import { Images } from '../../Theme/Images';

const { allOffers, exclusive, idCard, passes, promotion } = Images.TopUp;

/** Keyed by category code. */
const ICONS: Record<string, number> = {
  PROM: promotion,
  INTL: Images.icInternetGlobeCountry,
  INET: Images.dataSharing,
  ROAM: Images.Roaming.plane,
  OTTP: passes,
  AJUT: Images.icCarer,
  EXCL: exclusive,
};

export const getChipIcon = (code = '') => (code === 'Toate' ? allOffers : ICONS[code]);
export const getOfferIcon = (code = '') => ICONS[code] ?? idCard;
