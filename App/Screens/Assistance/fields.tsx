import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { Heading } from '../../Components/Controls/Heading';
import { FieldErrorMessage, FormInput } from '../../Components/Forms/FormInput';
import type { useScrollToField } from '../../Components/Forms/useScrollToField';
import { assistanceTexts } from '../../Localisation/assistanceTexts';
import { Spacing, surface, typography } from '../../Theme/AppTheme';
import type { ServiceField, ServiceFormState } from './useServiceForm';

export interface SectionProps {
  form: ServiceFormState;
  getFieldRef: ReturnType<typeof useScrollToField<ServiceField>>['getFieldRef'];
}

export const FormSection = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <View style={styles.section}>
    <Heading size="subheading">{title}</Heading>
    {children}
  </View>
);

/** Adds the error message to a control that opens a list. Callers pass no control until the list has loaded. */
export const Choice = ({
  form,
  getFieldRef,
  field,
  children,
}: PropsWithChildren<SectionProps & { field: ServiceField }>) => (
  <View ref={getFieldRef(field)}>
    {children}
    {children && <FieldErrorMessage error={form.errors[field]} />}
  </View>
);

interface InputProps extends SectionProps, Pick<TextInputProps, 'maxLength' | 'keyboardType' | 'multiline'> {
  field: Exclude<ServiceField, 'county'>;
  hint?: string;
}

export const Input = ({ form, getFieldRef, field, hint, ...inputProps }: InputProps) => (
  <View ref={getFieldRef(field)}>
    <FormInput {...form.getInputProps(field)} {...inputProps} label={assistanceTexts.labels[field]} />
    {hint && <Text style={styles.hint}>{hint}</Text>}
  </View>
);

const styles = StyleSheet.create({
  section: { ...surface, paddingVertical: Spacing.page },
  hint: { ...typography.note, marginTop: 8 },
});
