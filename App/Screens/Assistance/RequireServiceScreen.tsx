import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { useScrollToField } from '../../Components/Forms/useScrollToField';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { assistanceTexts as texts } from '../../Localisation/assistanceTexts';
import { useAppSelector, usePaymentStatus } from '../../Store/hooks';
import { RequireServiceActions, RequireServiceSelectors, repairKey } from '../../Store/requireService';
import { useScreenState } from '../../Store/screenState';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { CustomerSection } from './CustomerSection';
import { FormSection, Input } from './fields';
import { loadManufacturers, PhoneSection } from './PhoneSection';
import { type ServiceField, useServiceForm } from './useServiceForm';

/** Form for having a defective phone collected and repaired. */
export const RequireServiceScreen = withPageTracker(function RequireServiceScreen() {
  useScreenState(RequireServiceActions.resetRequireService);
  const isLoading = useAppSelector(RequireServiceSelectors.selectLoading) === true;
  useEffect(() => void loadManufacturers(), []);
  const form = useServiceForm();
  const paymentKey = repairKey(form.values.imei);
  const isSent = usePaymentStatus(paymentKey) === 'done';
  const { scroll, content, getFieldRef, scrollToField } = useScrollToField<ServiceField>();
  const section = { form, getFieldRef };
  return (
    <View style={styles.screen}>
      <WhiteHeader title={texts.service} />
      <ScreenContainer isLoading={isLoading}>
        <KeyboardAwareContainer ref={scroll}>
          <View ref={content} style={styles.content}>
            <About />
            <PhoneSection {...section} />
            <FormSection title={texts.fault}>
              <Input {...section} field="damageDetails" multiline maxLength={200} hint={texts.aboutFault} />
            </FormSection>
            <CustomerSection {...section} />
            <Text style={typography.body}>{texts.maxRepairTime}</Text>
            <View>
              <PaymentStatusNote paymentKey={paymentKey} texts={texts.lastRequest} />
              <ActionButton
                text={texts.send}
                disabled={isSent}
                marginTop={0}
                onPress={() => form.submitData(scrollToField)}
              />
            </View>
          </View>
        </KeyboardAwareContainer>
      </ScreenContainer>
    </View>
  );
}, 'RequireServiceScreen');

function About() {
  const [showMore, setShowMore] = useState(false);
  const lines = showMore ? [...texts.about, ...texts.more] : texts.about;
  return (
    <View style={styles.about}>
      <Heading size="title">{texts.form}</Heading>
      {lines.map((line) => (
        <Text key={line} style={typography.body}>
          {line}
        </Text>
      ))}
      <LinkButton
        title={showMore ? texts.showLess : texts.showMore}
        aria-expanded={showMore}
        onPress={() => setShowMore(!showMore)}
        textStyle={styles.link}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: Spacing.page, padding: Spacing.screen, paddingBottom: 2 * Spacing.screen },
  about: { gap: 8 },
  link: {
    ...typography.body,
    padding: 12,
    textAlign: 'center',
    color: Colors.qlAnotherRed,
    textDecorationLine: 'underline',
  },
});
