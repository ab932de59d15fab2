import type { AppUser } from './appUser';

type Signed = Pick<AppUser, 'isSeamless' | 'webUserSeamless' | 'legacyUser'>;

export function getPayerDetails({ isSeamless, webUserSeamless, legacyUser }: Signed) {
  const { email, given_name, family_name } = webUserSeamless;
  return isSeamless
    ? { email, firstName: given_name, lastName: family_name }
    : { email: legacyUser?.qlSsoEmail, firstName: legacyUser?.qlSsoFirstName, lastName: legacyUser?.qlSsoLastName };
}

/** Whether the account has all details for a card payment. For seamless users, the gateway also requires the name. */
export function isPayerKnown(user: Signed) {
  const { email, firstName, lastName } = getPayerDetails(user);
  return Boolean(email && (!user.isSeamless || (firstName && lastName)));
}
