import { useCallback, useState } from 'react';
import { type AppUser, phoneNumber } from '../../Customer/appUser';
import { nationalNumber } from '../../Customer/msisdn';
import { payerOf } from '../../Customer/payer';
import type { FieldError } from '../../Localisation/fieldErrors';
import { useStoreState } from '../../Store/hooks';
import { isEmail } from '../Forms/fieldRules';

const filled = (user: AppUser | null) => {
  const { email, firstName, lastName } = user ? payerOf(user) : {};
  return {
    /** The other number, and the e-mail for it. */
    phoneNumberFAF: '',
    emailFAF: email ?? '',
    /** Who pays. */
    topUpEmail: email ?? '',
    topUpFirstName: firstName ?? '',
    topUpLastName: lastName ?? '',
  };
};
type Values = ReturnType<typeof filled>;
export type TopUpField = keyof Values;
type Errors = Partial<Record<TopUpField, FieldError>>;

export const PHONE_LENGTH = 10;

/** All that is wrong with a field, what matters most first. */
function faultsOf(field: TopUpField, value: string): FieldError[] {
  const faults: FieldError[] = value === '' ? [`${field}.field.empty`] : [];
  if (field === 'phoneNumberFAF' && value.length !== PHONE_LENGTH) faults.push(`${field}.field.invalidLength`);
  if ((field === 'emailFAF' || field === 'topUpEmail') && !isEmail(value)) faults.push(`${field}.field.invalidEmail`);
  return faults;
}

/** What is typed into the sheet. It outlives its bodies, so that a retry returns to a filled form. */
export function useTopUpForm() {
  const user = useStoreState(({ auth }) => auth.user);
  const [values, setValues] = useState(() => filled(user));
  const [errors, setErrors] = useState<Errors>({});
  /** The fields of the form that is shown, and with them those that "Continuă" looks at. */
  const [checked, setChecked] = useState<readonly TopUpField[]>([]);
  /** A top-up code. */
  const [code, setCode] = useState('');
  const [isCardSaved, setCardSaved] = useState(false);
  /** The ways to pay are laid out. */
  const [isMethodOpen, setMethodOpen] = useState(false);

  const begin = useCallback((fields: readonly TopUpField[]) => {
    setChecked(fields);
    setErrors({});
  }, []);
  /** While somebody types, the last fault of a field is told. */
  const change = (field: TopUpField, value: string) => {
    // The phone may fill in several fields at once.
    setValues((former) => ({ ...former, [field]: value }));
    setErrors((former) => ({ ...former, [field]: faultsOf(field, value).at(-1) }));
    setChecked((former) => (former.includes(field) ? former : [...former, field]));
  };
  /** Whether all is well with the form; else it says what isn't. */
  const validate = () => {
    const found = Object.fromEntries(checked.map((field) => [field, faultsOf(field, values[field])[0]]));
    setErrors(found);
    return Object.values(found).every((fault) => fault === undefined);
  };

  const { phoneNumberFAF, emailFAF } = values;
  return {
    ...{ values, errors, begin, change, validate },
    ...{ code, setCode, isCardSaved, setCardSaved, isMethodOpen, setMethodOpen },
    isOtherNumber: phoneNumberFAF !== '' && emailFAF !== '',
    /** Whose card gets the credit, as it is dialled. */
    recipient: nationalNumber(phoneNumberFAF || (user && phoneNumber(user)) || ''),
  };
}

export type TopUpForm = ReturnType<typeof useTopUpForm>;
