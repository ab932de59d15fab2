import type { AppUser } from '../../Customer/appUser';
import { nationalNumber } from '../../Customer/msisdn';

/** The number that somebody acts with, as it is dialled. */
export const ownNumber = (user: AppUser | null) =>
  nationalNumber(user?.legacyRole?.qlPhoneNumber ?? user?.webUser.phone_number);
