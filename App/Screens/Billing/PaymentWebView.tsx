import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { QLScreen } from 'rn-qlx-foundation';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import { useRouteParams } from '../../Navigation/routeParams';
import type { WebFrameHandle } from '../../Platform/WebFrame';

/** Web pages of the payment gateway and the bank, where a bill is paid. */
export function PaymentWebView() {
  const { payUInfo, onClose } = useRouteParams<'PaymentWebView'>();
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
