import type { TextInputProps } from 'react-native';
import { FormInput } from '../Forms/FormInput';
import type { TopUpField, TopUpForm } from './useTopUpForm';

interface Props extends Pick<TextInputProps, 'maxLength' | 'keyboardType'> {
  form: TopUpForm;
  field: TopUpField;
  label: string;
}

/** A field of the sheet's forms. */
export function TopUpInput({ form: { useTyped, change }, field, ...rest }: Props) {
  const value = useTyped(({ values }) => values[field]);
  const fault = useTyped(({ errors }) => errors[field]);
  return <FormInput {...rest} value={value} onChangeText={(text) => change(field, text)} fault={fault} />;
}
