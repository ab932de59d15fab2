import { StyleSheet, Text, View } from 'react-native';
import { Notice } from '../Components/Notices/Notice';
import { appStrings } from '../Localisation/appStrings';
import { BillingModalHoc } from '../Screens/Billing/BillingModalHoc';
import { Fonts, typography } from '../Theme/AppTheme';

const { billing, payment, TOP_UP } = appStrings;

interface Props {
  /** Month of the bill. */
  billTitle: string;
  isVisible: boolean;
  onClose: () => void;
  /** Shows a retry button. */
  onRetry?: () => void;
}

/** Sheet that reports a failed bill payment. */
export const PaymentBill = ({ billTitle, isVisible, onClose, onRetry }: Props) => (
  <BillingModalHoc
    isModalVisible={isVisible}
    type="secondary"
    title={billing.payBill}
    minHeight="70%"
    swipeDirection={null}
    hasOwnScroll
    applyContentPaddingHorizontal={false}
    onClose={onClose}
  >
    <View style={styles.bill}>
      <Text style={styles.title}>{billTitle}</Text>
    </View>
    <Notice
      title={billing.errorOccured}
      text={TOP_UP.technicalErrorPleaseRetryPayment}
      action={onRetry && { text: payment.retryPayment, onPress: onRetry }}
      secondAction={{ text: payment.cancel, onPress: onClose }}
    />
  </BillingModalHoc>
);

const styles = StyleSheet.create({
  bill: { paddingHorizontal: 20 },
  title: { ...typography.title, ...Fonts.quorvel.regular },
});
