import type { TextInputProps } from 'react-native';
import { FormInput } from '../Forms/FormInput';
import type { TopUpField, TopUpForm } from './useTopUpForm';

interface Props extends Pick<TextInputProps, 'maxLength' | 'keyboardType'> {
  form: TopUpForm;
  field: TopUpField;
  label: string;
}

/** A field of the sheet's forms. */
export const TopUpInput = ({ form: { values, errors, change }, field, ...rest }: Props) => (
  <FormInput {...rest} value={values[field]} onChangeText={(text) => change(field, text)} fault={errors[field]} />
);
