import type { ComponentProps } from 'react';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { getObjPropertyValue } from '../../Localisation/appStrings';

/** `error` is the path of a text, such as "cnp.field.empty". */
export function FieldMessage({ error }: { error?: string }) {
  const texts = useRegistrationLocaleTexts();
  return <FormMessage isVisible={error !== undefined} message={error && getObjPropertyValue(texts, error)} />;
}

type Props = Omit<ComponentProps<typeof OutlinedTextInput>, 'error'> & { error?: string };

export const FormField = ({ error, ...field }: Props) => (
  <>
    <OutlinedTextInput {...field} error={error !== undefined} />
    <FieldMessage error={error} />
  </>
);
