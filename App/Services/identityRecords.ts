import type { AppUser, LegacyRole, LegacyUser, WebUser } from '../Customer/appUser';
import type { OrbLegacyRole } from '../Customer/chosenIdentity';
import type { ContactRole } from '../Customer/contactRoles';
import { optional, record, type Schema, text } from '../Store/tools/schema';

/*
 * The app can't start without these records. So an invalid field is removed instead of rejecting the whole record.
 * Fields that aren't listed are kept unchanged.
 */

/** Some services return phone numbers and IDs as numbers. */
const textOrNumber: Schema<string> = (value, path) => text(typeof value === 'number' ? String(value) : value, path);
const optionalTexts = (...names: string[]) => Object.fromEntries(names.map((name) => [name, optional(textOrNumber)]));
const recordOfTexts = <T extends object>(names: string) => record(optionalTexts(...names.split(' '))) as Schema<T>;

export const webUser = recordOfTexts<WebUser>(
  'username phone_number email given_name family_name contact_id user_role selected_entity_id selected_entity_class',
);
export const legacyUser = recordOfTexts<LegacyUser>(
  'qlContactID qlSsoUsername qlSsoEmail qlSsoFirstName qlSsoLastName qlSsoStatus qlOdsSsn qlFixedBan',
);
export const legacyRole = recordOfTexts<LegacyRole>(
  'qlPhoneNumber qlCustomerType customerType subscriberType isPrimeSubscriber qlSsoUserRole userRole currentUserRole ' +
    'qlCRMRole qlCid qlSid qlOdsBan qlOdsSid qlOdsBen qlEntityType qlEntityID qlSsoUsername qlSsoFirstName qlSsoEmail ' +
    'qlCustomerTreatmentSegment crmCustomerSegment',
);
/** Profile of a cable line. */
export const orbLegacyRole = recordOfTexts<OrbLegacyRole>(
  'orbCustomerType orbCID orbSID orbCustomerMobilePhone orbSubscriberResourceType qlCRMRole qlEntityType qlEntityID',
);

const entities = {
  holding: optional(recordOfTexts('name')),
  account: optional(recordOfTexts('name identityType identityNumber')),
  customer: optional(recordOfTexts('customerId')),
  ban: optional(recordOfTexts('crmBanFaId crmBanObjid')),
  orb_ban_extension: optional(recordOfTexts('banId extensionId')),
};
export const ancestors = record(entities) as Schema<AppUser['ancestors']>;
export const contactRole = record({
  ...optionalTexts('entityId', 'parentEntityId', 'entityClass', 'roleName', 'roleType'),
  ...entities,
  subscriber: optional(recordOfTexts('serialNumber subscriberNumber primResourceTp')),
  orbSubscriber: optional(record({ ...optionalTexts('serialNo'), productCatalog: optional(recordOfTexts('family')) })),
}) as unknown as Schema<ContactRole>;
