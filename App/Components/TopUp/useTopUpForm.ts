import { useCallback, useMemo, useState } from 'react';
import { type AppUser, phoneNumber } from '../../Customer/appUser';
import { payerOf } from '../../Customer/payer';
import type { FieldError } from '../../Localisation/fieldErrors';
import { isEmail } from '../Forms/fieldRules';

const EMPTY = {
  /** The other number, and the e-mail for it. */
  phoneNumberFAF: '',
  emailFAF: '',
  /** Who pays. */
  topUpEmail: '',
  topUpFirstName: '',
  topUpLastName: '',
};
type Values = typeof EMPTY;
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
export function useTopUpForm(user: AppUser | null) {
  const [values, setValues] = useState(EMPTY);
  const [errors, setErrors] = useState<Errors>({});
  /** The fields of the form that is shown, and with them those that "Continuă" looks at. */
  const [checked, setChecked] = useState<readonly TopUpField[]>([]);
  /** A top-up code. */
  const [code, setCode] = useState('');
  const [isCardSaved, setCardSaved] = useState(false);
  const [isMethodOpen, setMethodOpen] = useState(false);
  const [areContactsOpen, setContactsOpen] = useState(false);

  const begin = useCallback((fields: readonly TopUpField[]) => {
    setChecked(fields);
    setErrors({});
  }, []);
  const reset = useCallback(() => {
    setValues(EMPTY);
    setCode('');
    setMethodOpen(false);
    setContactsOpen(false);
  }, []);

  return useMemo(() => {
    const { phoneNumberFAF, emailFAF } = values;
    return {
      values,
      errors,
      begin,
      reset,
      code,
      setCode,
      isCardSaved,
      setCardSaved,
      /** The ways to pay are laid out. */
      isMethodOpen,
      setMethodOpen,
      areContactsOpen,
      setContactsOpen,
      isOtherNumber: phoneNumberFAF !== '' && emailFAF !== '',
      /** Whose card gets the credit, as it is dialled. */
      recipient: (phoneNumberFAF || (user && phoneNumber(user)) || '').replace(/^4/, ''),
      /** While somebody types, the last fault of a field is told. */
      change(field: TopUpField, value: string) {
        setValues((former) => ({ ...former, [field]: value }));
        setErrors((former) => ({ ...former, [field]: faultsOf(field, value).at(-1) }));
        setChecked((former) => (former.includes(field) ? former : [...former, field]));
      },
      /** Whether all is well with the form; else it says what isn't. */
      validate(): boolean {
        const found = Object.fromEntries(checked.map((field) => [field, faultsOf(field, values[field])[0]]));
        setErrors(found);
        return Object.values(found).every((fault) => fault === undefined);
      },
      /** What the account knows of the payer. */
      prefill() {
        const { email, firstName, lastName } = user ? payerOf(user) : {};
        setValues((former) => ({
          ...former,
          emailFAF: email ?? '',
          topUpEmail: email ?? '',
          topUpFirstName: firstName ?? '',
          topUpLastName: lastName ?? '',
        }));
      },
    };
  }, [values, errors, checked, code, isCardSaved, isMethodOpen, areContactsOpen, user, begin, reset]);
}

export type TopUpForm = ReturnType<typeof useTopUpForm>;
