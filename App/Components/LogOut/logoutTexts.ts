import { toNationalNumber } from '../../Customer/msisdn';
import { appStrings, getObjPropertyValue } from '../../Localisation/appStrings';

const { LOGOUT } = appStrings;

/** Features whose message ends with the user's phone number. */
const WITH_NUMBER = [
  'SimReplacementScreen',
  'ChangeYourNumberScreen',
  'bonusesAndOptions',
  'showServiceOffer',
  'showMyProfile',
  'ShowCreditCard',
  'AssociateServices',
  'UpdateProfiles',
  'DashboardWebviewScreenLoyalty',
  'Kiru',
];
const WITH_MESSAGE = [...WITH_NUMBER, 'QuorvelTv', 'QuoFlexListScreen'];
const WITH_TITLE = [
  'SimReplacementScreen',
  'ChangeYourNumberScreen',
  'ShowCreditCard',
  'AssociateServices',
  'UpdateProfiles',
  'QuorvelTv',
  'DiscoveryCard',
  'QuoFlexListScreen',
  'DashboardWebviewScreenLoyalty',
  'Kiru',
];

/** "40712345678" → "0712.345.678" */
const formatPhoneNumber = (phoneNumber: string) =>
  toNationalNumber(phoneNumber).replace(
    /\d{9,}/,
    (digits) => `${digits.slice(0, 4)}.${digits.slice(4, 7)}.${digits.slice(7)}`,
  );

function getSignInMessage(feature: string, phoneNumber: string) {
  if (!feature) return LOGOUT.logoutMessageSeamless;
  if (!WITH_MESSAGE.includes(feature)) return LOGOUT.needToLoginSilver;
  const message = getObjPropertyValue(LOGOUT, `needToLoginSilver${feature}`);
  return phoneNumber && WITH_NUMBER.includes(feature) ? `${message}${formatPhoneNumber(phoneNumber)}.` : message;
}

const getOwnTitle = (name: string) =>
  WITH_TITLE.includes(name) ? getObjPropertyValue(LOGOUT, `needToLoginSilverTitle${name}`) : undefined;

interface LogoutTextOptions {
  /** The feature that requires signing in with a password, or an empty string. */
  feature: string;
  /** Title for features that have none of their own in `LOGOUT`. For a discovery card, the name of its component. */
  title: string;
  phoneNumber: string;
}

export function logoutTexts(isSeamless: boolean, { feature, title, phoneNumber }: LogoutTextOptions) {
  if (!isSeamless)
    return {
      title: (!WITH_TITLE.includes(feature) && title) || LOGOUT.logout,
      message: LOGOUT.logoutMessage,
      confirm: LOGOUT.confirm,
      cancel: LOGOUT.cancelSilver,
    };
  return {
    title: (getOwnTitle(feature) ?? getOwnTitle(title) ?? title) || LOGOUT.confirmSeamless,
    message: getSignInMessage(feature, phoneNumber),
    confirm: LOGOUT.confirmSeamless,
    cancel: LOGOUT.cancel,
  };
}
