import type { AppUser, LegacyRole, LegacyUser, WebUser } from '../Customer/appUser';
import type { OrbLegacyRole } from '../Customer/chosenIdentity';
import type { ContactRole } from '../Customer/contactRoles';
import { optional, record, type Schema, text } from '../Store/schema';

/*
 * These records decide at every start what is drawn. A field that the app reads as a text is left out if it holds
 * something else; all other fields stay as they are.
 */

/** Some services write phone numbers and ids as numbers. */
const word: Schema<string> = (value, at) => text(typeof value === 'number' ? String(value) : value, at);
const words = (...names: string[]) => Object.fromEntries(names.map((name) => [name, optional(word)]));
const texts = <T extends object>(names: string) => record(words(...names.split(' '))) as Schema<T>;

export const webUser = texts<WebUser>(
  'username phone_number email given_name family_name contact_id user_role selected_entity_id selected_entity_class',
);
export const legacyUser = texts<LegacyUser>(
  'qlContactID qlSsoUsername qlSsoEmail qlSsoFirstName qlSsoLastName qlSsoStatus qlOdsSsn qlFixedBan',
);
export const legacyRole = texts<LegacyRole>(
  'qlPhoneNumber qlCustomerType customerType subscriberType isPrimeSubscriber qlSsoUserRole userRole currentUserRole ' +
    'qlCRMRole qlCid qlSid qlOdsBan qlOdsSid qlOdsBen qlEntityType qlEntityID qlSsoUsername qlSsoFirstName qlSsoEmail ' +
    'qlCustomerTreatmentSegment crmCustomerSegment',
);
/** The profile of a cable line. */
export const orbLegacyRole = texts<OrbLegacyRole>(
  'orbCustomerType orbCID orbSID orbCustomerMobilePhone orbSubscriberResourceType qlCRMRole qlEntityType qlEntityID',
);

const entities = {
  holding: optional(texts('name')),
  account: optional(texts('name identityType identityNumber')),
  customer: optional(texts('customerId')),
  ban: optional(texts('crmBanFaId crmBanObjid')),
  orb_ban_extension: optional(texts('banId extensionId')),
};
export const ancestors = record(entities) as Schema<AppUser['ancestors']>;
export const contactRole = record({
  ...words('entityId', 'parentEntityId', 'entityClass', 'roleName', 'roleType'),
  ...entities,
  subscriber: optional(texts('serialNumber subscriberNumber primResourceTp')),
  orbSubscriber: optional(record({ ...words('serialNo'), productCatalog: optional(texts('family')) })),
}) as unknown as Schema<ContactRole>;
