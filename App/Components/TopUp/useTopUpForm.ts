import { useState } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import { type AppUser, phoneNumber } from '../../Customer/appUser';
import { nationalNumber, PHONE_LENGTH } from '../../Customer/msisdn';
import { getPayerDetails } from '../../Customer/payer';
import type { FieldError } from '../../Localisation/fieldErrors';
import { useAppSelector } from '../../Store/hooks';
import { isEmail } from '../Forms/fieldRules';

const filled = (user: AppUser | null) => {
  const { email, firstName, lastName } = user ? getPayerDetails(user) : {};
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

/** All that is wrong with a field, what matters most first. */
function faultsOf(field: TopUpField, value: string): FieldError[] {
  const faults: FieldError[] = value === '' ? [`${field}.field.empty`] : [];
  if (field === 'phoneNumberFAF' && value.length !== PHONE_LENGTH) faults.push(`${field}.field.invalidLength`);
  if ((field === 'emailFAF' || field === 'topUpEmail') && !isEmail(value)) faults.push(`${field}.field.invalidEmail`);
  return faults;
}

interface Typed {
  values: Values;
  errors: Errors;
  /** The fields of the form that is shown, and with them those that "Continuă" looks at. */
  checked: readonly TopUpField[];
}

/** Kept outside the sheet's state: a letter draws its own field anew, not the sheet around it. */
function keepTyped(values: Values) {
  const typed = createValueStore<Typed>({ values, errors: {}, checked: [] });
  const keep = (changes: Partial<Typed>) => typed.set({ ...typed.get(), ...changes });
  return {
    read: () => typed.get().values,
    /** For what follows the letters as they are typed. */
    useTyped: typed.useSelector,
    begin: (checked: readonly TopUpField[]) => keep({ checked, errors: {} }),
    /** While somebody types, the last fault of a field is told. */
    change(field: TopUpField, value: string) {
      const { values, errors, checked } = typed.get();
      keep({
        values: { ...values, [field]: value },
        errors: { ...errors, [field]: faultsOf(field, value).at(-1) },
        checked: checked.includes(field) ? checked : [...checked, field],
      });
    },
    /** Whether all is well with the form; else it says what isn't. */
    validate() {
      const { values, checked } = typed.get();
      const errors = Object.fromEntries(checked.map((field) => [field, faultsOf(field, values[field])[0]]));
      keep({ errors });
      return Object.values(errors).every((fault) => fault === undefined);
    },
  };
}

/** What is typed into the sheet. It outlives its bodies, so that a retry returns to a filled form. */
export function useTopUpForm() {
  const user = useAppSelector(({ auth }) => auth.user);
  const [{ read, ...fields }] = useState(() => keepTyped(filled(user)));
  /** A top-up code. */
  const [code, setCode] = useState('');
  const [isCardSaved, setCardSaved] = useState(false);
  /** The ways to pay are laid out. */
  const [isMethodOpen, setMethodOpen] = useState(false);

  const values = read();
  const { phoneNumberFAF, emailFAF } = values;
  return {
    ...fields,
    /** As they were when this body opened. */
    values,
    ...{ code, setCode, isCardSaved, setCardSaved, isMethodOpen, setMethodOpen },
    isOtherNumber: phoneNumberFAF !== '' && emailFAF !== '',
    /** Whose card gets the credit, as it is dialled. */
    recipient: nationalNumber(phoneNumberFAF || (user && phoneNumber(user)) || ''),
  };
}

export type TopUpForm = ReturnType<typeof useTopUpForm>;
