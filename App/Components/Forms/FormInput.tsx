import type { ComponentProps } from 'react';
import { type FieldError, FORM_VALIDATION_ERRORS } from '../../Localisation/fieldErrors';
import { FormMessage } from './FormMessage';
import { OutlinedTextInput } from './OutlinedTextInput';

interface Props extends Omit<ComponentProps<typeof OutlinedTextInput>, 'error'> {
  error?: FieldError | null;
}

export const FormInput = ({ error, ...field }: Props) => (
  <>
    <OutlinedTextInput {...field} error={!!error} />
    <FieldErrorMessage error={error} />
  </>
);

export const FieldErrorMessage = ({ error }: Pick<Props, 'error'>) => (
  <FormMessage isVisible={!!error} message={error ? FORM_VALIDATION_ERRORS[error] : ''} />
);
