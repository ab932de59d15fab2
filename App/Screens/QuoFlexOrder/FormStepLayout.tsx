import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { Spacing, surface, typography } from '../../Theme/AppTheme';
import { OrderStepLayout } from './OrderStepLayout';
import type { Step } from './steps';

type Props = PropsWithChildren<{
  steps: readonly Step[];
  title: string;
  text: ReactNode;
  /** Shown between the fields and the button. */
  hint?: string;
  /** Disables the button. */
  hasErrors: boolean;
  onContinue: () => void;
}>;

export const FormStepLayout = ({ steps, title, text, hint, hasErrors, onContinue, children }: Props) => (
  <OrderStepLayout steps={steps}>
    <View style={styles.content}>
      <View style={styles.texts}>
        <Heading size="title">{title}</Heading>
        <Text style={typography.body}>{text}</Text>
      </View>
      <View style={styles.form}>{children}</View>
      {hint && <Text style={styles.hint}>{hint}</Text>}
      <ActionButton localized screen="FLEX" textKey="continue" disabled={hasErrors} onPress={onContinue} />
    </View>
  </OrderStepLayout>
);

const styles = StyleSheet.create({
  content: { padding: Spacing.screen, paddingBottom: Spacing.page },
  texts: { gap: 8, marginBottom: Spacing.box },
  form: { ...surface, paddingTop: 0 }, // each field has its own top margin
  hint: { ...typography.note, marginTop: Spacing.box, textAlign: 'center' },
});
