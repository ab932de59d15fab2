import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { PaymentLogActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { Notice } from '../Notices/Notice';
import { isPaymentSuccessUrl } from './isPaymentSuccessUrl';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onUrlChange'> {
  /** The bank's 3-D Secure page. Without it, the gateway's page is shown. */
  url3DS?: string | null;
  /** HTML of the gateway's page. */
  htmlForm?: string | null;
  /** Whether `htmlForm` contains a stray backslash, which must be removed. */
  htmlHasBackslash?: boolean;
  successUrl?: string | null;
  /** Shown if the outcome is unknown. An order may exist even without its payment. */
  unknownText?: string;
  /** Called once per payment, even if the page reaches the success address again. */
  onPaid?: () => void;
  /** Called when the first page fails to load, which means that nothing was paid. */
  onFailed?: () => void;
  ref?: Ref<Pick<WebFrameHandle, 'reload'>>;
}

/**
 * Pages for a card payment. Reports the outcome to the payment's saga, which then closes the pages. If the user leaves
 * them, or a later page fails to load, the outcome is unknown, because the bank may have approved the payment. The user
 * can't pay again until the app has checked whether the payment was made.
 */
export function PaymentPage({
  url3DS,
  htmlForm,
  htmlHasBackslash,
  successUrl,
  unknownText = topUpTexts.paymentUnknown,
  onPaid,
  onFailed,
  onUrlChange,
  ref,
}: Props) {
  const payment = url3DS || htmlForm || '';
  const paidRef = useRef<string>(null);
  const [unansweredPayment, setUnansweredPayment] = useState<string>();
  const [reloadCount, setReloadCount] = useState(0);
  // Start from the first page, because reloading could submit the bank's last form again.
  useImperativeHandle(ref, () => ({ reload: () => setReloadCount(reloadCount + 1) }));
  const reportOutcome = (state: 'done' | 'refused' | 'unanswered') =>
    store.dispatch(PaymentLogActions.leaveBank(payment, state));
  useEffect(() => () => void store.dispatch(PaymentLogActions.leaveBank(payment, 'unanswered')), [payment]);
  const handleAddress = (address: string) => {
    onUrlChange?.(address);
    if (paidRef.current === payment || !isPaymentSuccessUrl(address, successUrl)) return;
    paidRef.current = payment;
    onPaid?.();
    reportOutcome('done');
  };
  function handleLoadError(isFirst: boolean) {
    if (paidRef.current === payment) return;
    if (isFirst) {
      onFailed?.();
      reportOutcome('refused');
      return;
    }
    setUnansweredPayment(payment);
    reportOutcome('unanswered');
  }
  if (unansweredPayment === payment) return <Notice text={unknownText} />;
  return (
    <WebPage
      key={`${reloadCount} ${payment}`} // a new payment needs a new frame
      source={
        url3DS || !htmlForm ? { uri: payment } : { html: htmlHasBackslash ? htmlForm.replace('\\', '') : htmlForm }
      }
      onUrlChange={handleAddress}
      onFailed={handleLoadError}
      indicator="each load"
    />
  );
}
