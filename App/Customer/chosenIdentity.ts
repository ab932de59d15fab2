import type { AppUser, LegacyRole } from './appUser';

type WithAccounts = Pick<AppUser, 'legacyUser' | 'contactRoles'>;

/** Adds the object IDs of all billing accounts to the account holder. */
export const setFixedBan = <User extends WithAccounts>(user: User): User => ({
  ...user,
  legacyUser: {
    ...user.legacyUser,
    qlFixedBan: (user.contactRoles ?? [])
      .filter(({ entityClass }) => entityClass === 'BAN')
      .map(({ ban }) => ban?.crmBanObjid)
      .join(','),
  },
});

/** Adds the fiscal code of the first account for which the user is a chooser. */
export const setOdsSsn = <User extends WithAccounts>(user: User): User => ({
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

/** A cable line as the identity service returns it. */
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
