import { StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { Fonts, typography } from '../../Theme/AppTheme';
import { Notice } from '../Notices/Notice';
import { BillingModalHoc } from './BillingModalHoc';

const { billing, payment, TOP_UP } = appStrings;

interface Props {
  /** The bill's month. */
  billTitle: string;
  isVisible: boolean;
  onClose: () => void;
  /** Without it the customer can only close the sheet. */
  onRetry?: () => void;
}

/** For the operator's other apps: a bill's payment that failed, by itself. */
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
