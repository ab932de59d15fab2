import type { AppUser } from './appUser';

type Signed = Pick<AppUser, 'isSeamless' | 'webUserSeamless' | 'legacyUser'>;

/** What the account knows of somebody who pays by card. */
export function getPayerDetails({ isSeamless, webUserSeamless, legacyUser }: Signed) {
  const { email, given_name, family_name } = webUserSeamless;
  return isSeamless
    ? { email, firstName: given_name, lastName: family_name }
    : { email: legacyUser?.qlSsoEmail, firstName: legacyUser?.qlSsoFirstName, lastName: legacyUser?.qlSsoLastName };
}

/** Whether the account knows enough to pay by card: of somebody without a password the gateway wants the names, too. */
export function isPayerKnown(user: Signed) {
  const { email, firstName, lastName } = getPayerDetails(user);
  return Boolean(email && (!user.isSeamless || (firstName && lastName)));
}
