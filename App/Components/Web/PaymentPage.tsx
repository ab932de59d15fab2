import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { PaymentLogActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { Notice } from '../Notices/Notice';
import { isPaid } from './isPaid';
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
  const answered = useRef<string>(null);
  const [lost, setLost] = useState<string>();
  const [turn, setTurn] = useState(0);
  // It begins with the first page: the bank's last form must not go out again.
  useImperativeHandle(ref, () => ({ reload: () => setTurn(turn + 1) }));
  const tell = (state: 'done' | 'refused' | 'unanswered') =>
    store.dispatch(PaymentLogActions.leaveBank(payment, state));
  useEffect(() => () => void store.dispatch(PaymentLogActions.leaveBank(payment, 'unanswered')), [payment]);
  const follow = (address: string) => {
    onUrlChange?.(address);
    if (answered.current === payment || !isPaid(address, successUrl)) return;
    answered.current = payment;
    onPaid?.();
    tell('done');
  };
  function fail(isFirst: boolean) {
    if (answered.current === payment) return;
    if (isFirst) {
      onFailed?.();
      tell('refused');
      return;
    }
    setLost(payment);
    tell('unanswered');
  }
  if (lost === payment) return <Notice text={topUpTexts.paymentUnknown} />;
  return (
    <WebPage
      key={`${turn} ${payment}`} // another payment never goes on in the pages of this one
      source={url3DS || !htmlForm ? { uri: payment } : { html: hasBackslash ? htmlForm.replace('\\', '') : htmlForm }}
      onUrlChange={follow}
      onFailed={fail}
      indicator="each load"
    />
  );
}
