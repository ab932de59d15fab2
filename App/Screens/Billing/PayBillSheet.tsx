import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HtmlText } from 'rn-qlx-foundation/Components/HtmlText';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { Loading } from '../../Components/Notices/Loading';
import { Notice } from '../../Components/Notices/Notice';
import { appStrings } from '../../Localisation/appStrings';
import type { BillPayment, Payer } from '../../Store/billing';
import type { PaymentScreen } from '../../Store/paymentModule';
import { BillingModalHoc } from './BillingModalHoc';
import { type BillToPay, CheckOut } from './CheckOut';
import { EditUserData } from './EditUserData';
import { NegativeBillOverlay } from './NegativeBillOverlay';
import { FailurePayment, SuccessPayment } from './paymentResults';

const { billing: texts, COMMON } = appStrings;

interface Props {
  activeScreen: PaymentScreen;
  isVisible: boolean;
  billInfo: BillToPay;
  /** Initial payer. The sheet keeps the user's changes. */
  paymentUserInfo: Payer;
  /** The previous attempt, if it wasn't for the whole bill. */
  partialPayment?: BillToPay & BillPayment;
  onHideModal: () => void;
  onCheckOut: (userInfo: Payer, billingInfo: BillToPay & BillPayment) => void;
  onEditUserInfo: () => void;
  onSubmitUserInfo: () => void;
  onSuccessPayment: () => void;
  /** Called when the user wants to retry after an error. */
  onFailPayment: () => void;
}

/** Bottom sheet for paying a bill. The caller selects the step with `activeScreen`. */
export function PayBillSheet({
  activeScreen,
  isVisible,
  billInfo,
  paymentUserInfo,
  partialPayment,
  onHideModal,
  ...callbacks
}: Props) {
  const [userInfo, setUserInfo] = useState(paymentUserInfo);
  // Keep the last step visible while the sheet slides out.
  const [shownScreen, setShownScreen] = useState(activeScreen);
  if (isVisible && shownScreen !== activeScreen) setShownScreen(activeScreen);
  /** The bill that the user paid. `billInfo` may have changed by the time the payment completes. */
  const [paidInvoiceNo, setPaidInvoiceNo] = useState<string>();
  const height = STEP_HEIGHT * useFontScale(1.5);
  const isCredit = Number(billInfo.value) < 0;
  useEffect(() => {
    // Preload, otherwise the sheet with the explanation would grow after opening.
    if (isCredit) HtmlText.preload().catch(() => {});
  }, [isCredit]);
  const { invoiceNo } = billInfo;
  const saveUserInfo = (changes: Partial<Payer>) => {
    setUserInfo({ ...userInfo, ...changes });
    callbacks.onSubmitUserInfo();
  };

  return (
    <BillingModalHoc
      isModalVisible={isVisible}
      type="secondary"
      title={shownScreen === 'NegativeBill' ? texts.billing_current_bill_title : texts.payBill}
      minHeight={300}
      hasOwnScroll
      applyContentPaddingHorizontal={false}
      onClose={onHideModal}
    >
      <View style={[styles.body, !AUTO_HEIGHT_SCREENS.includes(shownScreen) && { flexBasis: height }]}>
        {(shownScreen === 'CheckOut' || shownScreen === 'EditUserInfo') && (
          <View style={shownScreen === 'CheckOut' ? styles.whole : styles.covered}>
            <IsCoveredContext value={shownScreen !== 'CheckOut'}>
              <CheckOut
                billInfo={billInfo}
                userInfo={userInfo}
                partialPayment={partialPayment}
                onEditInfo={callbacks.onEditUserInfo}
                onCheckOut={(...payment) => {
                  setPaidInvoiceNo(invoiceNo);
                  callbacks.onCheckOut(...payment);
                }}
              />
            </IsCoveredContext>
          </View>
        )}
        {renderContent()}
      </View>
    </BillingModalHoc>
  );

  function renderContent() {
    switch (shownScreen) {
      case 'Loading':
        return <Loading />;
      case 'SuccessPayment':
        return <SuccessPayment invoiceNo={paidInvoiceNo ?? invoiceNo} onSuccess={callbacks.onSuccessPayment} />;
      case 'FailurePayment':
        return <FailurePayment invoiceNo={paidInvoiceNo ?? invoiceNo} onFail={callbacks.onFailPayment} />;
      case 'BillFailure':
        return (
          <Notice
            text={texts.currentBillErrorMessage}
            action={{ text: COMMON.tryAgainNetwork, onPress: callbacks.onFailPayment }}
          />
        );
      case 'EditUserInfo':
        return <EditUserData userInfo={userInfo} onSubmit={saveUserInfo} />;
      case 'NegativeBill':
        return (
          <NegativeBillOverlay
            question={texts.negativeBillQuestion}
            answer={texts.negativeBillAnswer}
            onClose={onHideModal}
          />
        );
    }
  }
}

const AUTO_HEIGHT_SCREENS: PaymentScreen[] = ['EditUserInfo', 'NegativeBill'];
/** Common height of the payment steps, if the screen is tall enough. */
const STEP_HEIGHT = 430;

const styles = StyleSheet.create({
  body: { flexGrow: 1, flexShrink: 1, justifyContent: 'center' },
  whole: { flexGrow: 1, flexShrink: 1 },
  covered: { display: 'none' }, // hidden instead of unmounted, to keep the amount that the user entered
});
