import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { PaymentLogActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { Notice } from '../Notices/Notice';
import { isPaymentSuccessUrl } from './isPaymentSuccessUrl';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onUrlChange'> {
  /** The bank's 3-D Secure page; without one the gateway's own is shown. */
  url3DS?: string | null;
  /** The gateway's page as a text. */
  htmlForm?: string | null;
  /** The gateway puts one in front of its page. */
  hasBackslash?: boolean;
  successUrl?: string | null;
  /** Called once for a payment, whatever its pages do afterwards. */
  onPaid?: () => void;
  /** Its first page can't be loaded: nothing was paid. Without it a card with a retry takes that page's place. */
  onFailed?: () => void;
  ref?: Ref<Pick<WebFrameHandle, 'reload'>>;
}

/**
 * The pages on which a customer pays by card. Whoever waits for the payment hears how they have ended, and takes them
 * away. A page that has gone by any other way was left, or has failed after others: nobody knows whether the bank had
 * agreed, and nobody is asked to pay again.
 */
export function PaymentPage({ url3DS, htmlForm, hasBackslash, successUrl, onPaid, onFailed, onUrlChange, ref }: Props) {
  const payment = url3DS || htmlForm || '';
  const paidRef = useRef<string>(null);
  const [unansweredPayment, setUnansweredPayment] = useState<string>();
  const [reloadCount, setReloadCount] = useState(0);
  // It begins with the first page: the bank's last form must not go out again.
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
  if (unansweredPayment === payment) return <Notice text={topUpTexts.paymentUnknown} />;
  return (
    <WebPage
      key={`${reloadCount} ${payment}`} // another payment never goes on in the pages of this one
      source={url3DS || !htmlForm ? { uri: payment } : { html: hasBackslash ? htmlForm.replace('\\', '') : htmlForm }}
      onUrlChange={handleAddress}
      onFailed={handleLoadError}
      indicator="each load"
    />
  );
}
