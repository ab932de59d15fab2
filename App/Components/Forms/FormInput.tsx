import type { ComponentProps } from 'react';
import { type FieldError, FORM_VALIDATION_ERRORS } from '../../Localisation/fieldErrors';
import { FormMessage } from './FormMessage';
import { OutlinedTextInput } from './OutlinedTextInput';

interface Props extends Omit<ComponentProps<typeof OutlinedTextInput>, 'error'> {
  fault?: FieldError | null;
}

/** A text field, and what is wrong with it. */
export const FormInput = ({ fault, ...field }: Props) => (
  <>
    <OutlinedTextInput {...field} error={!!fault} />
    <FieldErrorMessage fault={fault} />
  </>
);

export const FieldErrorMessage = ({ fault }: Pick<Props, 'fault'>) => (
  <FormMessage isVisible={!!fault} message={fault ? FORM_VALIDATION_ERRORS[fault] : ''} />
);
