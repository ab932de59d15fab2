import type { TextInputProps } from 'react-native';
import { FORM_VALIDATION_ERRORS } from '../../Localisation/fieldErrors';
import { FormMessage } from '../Forms/FormMessage';
import { OutlinedTextInput } from '../Forms/OutlinedTextInput';
import type { TopUpField, TopUpForm } from './useTopUpForm';

interface Props extends Pick<TextInputProps, 'maxLength' | 'keyboardType'> {
  form: TopUpForm;
  field: TopUpField;
  label: string;
}

/** A field of the sheet's forms, and what is wrong with it. */
export function TopUpInput({ form: { values, errors, change }, field, ...rest }: Props) {
  const error = errors[field];
  return (
    <>
      <OutlinedTextInput
        {...rest}
        value={values[field]}
        onChangeText={(text) => change(field, text)}
        error={error !== undefined}
      />
      <FormMessage isVisible={error !== undefined} message={error && FORM_VALIDATION_ERRORS[error]} />
    </>
  );
}
