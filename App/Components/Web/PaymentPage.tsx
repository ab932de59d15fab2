import { useEffect, useRef } from 'react';
import { PaymentsActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { isPaid } from './isPaid';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onAddress' | 'ref'> {
  /** The bank's 3-D Secure page; without one the gateway's own is shown. */
  url3DS?: string | null;
  /** The gateway's page as a text. */
  htmlForm?: string | null;
  /** The gateway puts one in front of its page. */
  hasBackslash?: boolean;
  successUrl?: string | null;
  /** Called once for a payment, whatever its pages do afterwards. */
  onPaid?: () => void;
  /**
   * Its first page can't be loaded: nothing was paid. Without it, and wherever a later page fails, that page's place is
   * taken by a card with a retry: by then the bank may have agreed, and nobody should be asked to pay again.
   */
  onFailed?: () => void;
}

/**
 * The pages on which a customer pays by card. Whoever waits for the payment hears how they have ended, and takes them
 * away; a page that has gone by any other way was left: nobody knows whether the bank had agreed.
 */
export function PaymentPage({ url3DS, htmlForm, hasBackslash, successUrl, onPaid, onFailed, onAddress, ref }: Props) {
  const payment = url3DS || htmlForm || '';
  const answered = useRef<string>(null);
  const tell = (state: 'done' | 'refused') => store.dispatch(PaymentsActions.leaveBank(payment, state));
  useEffect(() => () => void store.dispatch(PaymentsActions.leaveBank(payment, 'unanswered')), [payment]);
  const follow = (address: string) => {
    onAddress?.(address);
    if (answered.current === payment || !isPaid(address, successUrl)) return;
    answered.current = payment;
    onPaid?.();
    tell('done');
  };
  return (
    <WebPage
      ref={ref}
      source={url3DS || !htmlForm ? { uri: payment } : { html: hasBackslash ? htmlForm.replace('\\', '') : htmlForm }}
      onAddress={follow}
      onFailed={(isFirst) => {
        if (!isFirst) return;
        onFailed?.();
        tell('refused');
      }}
      indicator="each load"
    />
  );
}
