// What the answers of the identity service make of the user.
import type { AppUser, LegacyRole } from './appUser';

/** Completes the account holder with the object ids of all billing accounts. */
export const setFixedBan = (user: AppUser): AppUser => ({
  ...user,
  legacyUser: {
    ...user.legacyUser,
    qlFixedBan: (user.contactRoles ?? [])
      .filter(({ entityClass }) => entityClass === 'BAN')
      .map(({ ban }) => ban?.crmBanObjid)
      .join(','),
  },
});

/** Completes the account holder with the fiscal code of the first account that the user may choose for. */
export const setOdsSsn = (user: AppUser): AppUser => ({
  ...user,
  legacyUser: {
    ...user.legacyUser,
    qlOdsSsn:
      user.contactRoles?.find(
        ({ account, roleName = '' }) =>
          ['Chooser', 'Delegated Chooser'].includes(roleName) &&
          account?.identityType === 'Fiscal Code' &&
          typeof account.identityNumber === 'string',
      )?.account?.identityNumber ?? '',
  },
});

/** What the identity service says of a cable line. */
export interface OrbLegacyRole {
  orbCustomerType?: string;
  orbCID?: string;
  orbSID?: string;
  orbCustomerMobilePhone?: string;
  orbSubscriberResourceType?: string;
  qlCRMRole?: string;
  qlEntityType?: string;
  qlEntityID?: string;
}

export const mapORBLegacyRole = (role: OrbLegacyRole): LegacyRole => ({
  qlCustomerType: role.orbCustomerType,
  qlSsoUserRole: role.qlCRMRole,
  currentUserRole: role.qlCRMRole,
  qlCid: role.orbCID,
  qlSid: role.orbSID,
  qlEBUMigrated: false,
  qlPhoneNumber: role.orbCustomerMobilePhone,
  qlEntityType: role.qlEntityType,
  qlEntityID: role.qlEntityID,
  qlCRMRole: role.qlCRMRole,
  subscriberType: role.orbSubscriberResourceType,
  customerType: role.orbCustomerType,
});
