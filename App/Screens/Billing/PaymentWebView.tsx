import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { QLScreen } from 'rn-qlx-foundation';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import type { PaymentResult } from '../../Store/payment';

interface Params {
  payUInfo: PaymentResult;
  /** The page has gone, however that came about. */
  onClose: () => void;
}
/** Undefined where a browser has loaded the page anew. */
type Route = RouteProp<{ PaymentWebView: Partial<Params> | undefined }>;

/** The pages of the gateway and the bank, on which a bill is paid. */
export function PaymentWebView() {
  const { payUInfo, onClose } = useRoute<Route>().params ?? {};
  const { goBack } = useNavigation();
  const webFrameRef = useRef<WebFrameHandle>(null);
  useEffect(() => () => onClose?.(), [onClose]);
  return (
    <QLScreen
      title={billPaymentTexts.gateway}
      showBack
      onBack={goBack}
      rightIcon="ic_RefreshRed"
      closeButtonAccessibilityLabel={useAccessibilityLabels().refresh}
      onClose={() => webFrameRef.current?.reload()}
    >
      <PaymentPage {...payUInfo} ref={webFrameRef} />
    </QLScreen>
  );
}
