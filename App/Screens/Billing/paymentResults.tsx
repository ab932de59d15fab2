import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Notice } from '../../Components/Notices/Notice';
import { appStrings } from '../../Localisation/appStrings';
import { Fonts } from '../../Theme/AppTheme';

const { billing, payment } = appStrings;

export const SuccessPayment = ({ invoiceNo, onSuccess }: { invoiceNo: string; onSuccess: () => void }) => (
  <View testID="billing_success_container" style={styles.result}>
    <Notice
      kind="success"
      title={<Text testID="billing_success_successTitleLbl">{billing.paymentCompleted}</Text>}
      text={
        <>
          <Text testID="billing_success_successMessageLbl">{payment.performedSuccessfully}</Text>
          <Invoice testID="billing_success_invoiceNumber">{invoiceNo}</Invoice>
          <Text>{`\n\n${payment.updatedBalance}`}</Text>
        </>
      }
      action={{ text: payment.backToDashboard, onPress: onSuccess, testID: 'billing_success_dismissBtn' }}
    />
  </View>
);

export const FailurePayment = ({ invoiceNo, onFail }: { invoiceNo: string; onFail: () => void }) => (
  <View testID="billing_failure_container" style={styles.result}>
    <Notice
      title={<Text testID="billing_failure_errorTitle">{billing.errorOccured}</Text>}
      text={
        <>
          <Text testID="billing_failure_failureMessageLbl">{billing.paymentErrorFacturaMessage}</Text>
          <Invoice testID="billing_failure_invoiceNumber">{invoiceNo}</Invoice>
          <Text testID="billing_failure_errorMessage">{billing.paymentErrorMessage}</Text>
        </>
      }
      action={{ text: payment.retryPayment, onPress: onFail, testID: 'billing_failure_dismissBTn' }}
    />
  </View>
);

const Invoice = ({ testID, children }: { testID: string; children: ReactNode }) => (
  <Text testID={testID} style={Fonts.quorvel.bold}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ result: { flexGrow: 1, flexShrink: 1 } });
