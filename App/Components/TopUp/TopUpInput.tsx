import type { TextInputProps } from 'react-native';
import { FormInput } from '../Forms/FormInput';
import type { TopUpField, TopUpForm } from './useTopUpForm';

interface Props extends Pick<TextInputProps, 'autoComplete' | 'maxLength' | 'keyboardType'> {
  form: TopUpForm;
  field: TopUpField;
  label: string;
}

export function TopUpInput({ form: { useFormSelector, setValue }, field, ...rest }: Props) {
  const value = useFormSelector(({ values }) => values[field]);
  const error = useFormSelector(({ errors }) => errors[field]);
  return <FormInput {...rest} value={value} onChangeText={(text) => setValue(field, text)} error={error} />;
}
