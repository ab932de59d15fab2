import type { LegacyRole, LegacyUser, WebUser } from '../Customer/appUser';
import type { OrbLegacyRole } from '../Customer/chosenIdentity';
import { type Check, optional, record, text } from '../Store/check';

/** Of numbers and ids some services make a number. */
const word: Check<string> = (value, at) => text(typeof value === 'number' ? String(value) : value, at);

/** Who somebody is decides at every start what is drawn: of these fields none is taken that holds anything but a text. */
const texts = <T extends object>(...names: (keyof T)[]) =>
  record(Object.fromEntries(names.map((name) => [name, optional(word)]))) as Check<T>;

export const webUser = texts<WebUser>(
  ...(['username', 'phone_number', 'email', 'given_name', 'family_name', 'contact_id', 'user_role'] as const),
  ...(['selected_entity_id', 'selected_entity_class'] as const),
);

export const legacyUser = texts<LegacyUser>(
  ...(['qlContactID', 'qlSsoUsername', 'qlSsoEmail', 'qlSsoFirstName', 'qlSsoLastName', 'qlSsoStatus'] as const),
  ...(['qlOdsSsn', 'qlFixedBan'] as const),
);

export const legacyRole = texts<LegacyRole>(
  ...(['qlPhoneNumber', 'qlCustomerType', 'customerType', 'subscriberType', 'isPrimeSubscriber'] as const),
  ...(['qlSsoUserRole', 'userRole', 'currentUserRole', 'qlCRMRole'] as const),
  ...(['qlCid', 'qlSid', 'qlOdsBan', 'qlOdsSid', 'qlOdsBen', 'qlEntityType', 'qlEntityID'] as const),
  ...(['qlSsoUsername', 'qlSsoFirstName', 'qlSsoEmail'] as const),
  ...(['qlCustomerTreatmentSegment', 'crmCustomerSegment'] as const),
);

/** Of a cable line. */
export const orbLegacyRole = texts<OrbLegacyRole>(
  ...(['orbCustomerType', 'orbCID', 'orbSID', 'orbCustomerMobilePhone', 'orbSubscriberResourceType'] as const),
  ...(['qlCRMRole', 'qlEntityType', 'qlEntityID'] as const),
);
