import { useRef } from 'react';
import { isPaid } from './isPaid';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onAddress' | 'ref'> {
  /** The bank's 3-D Secure page; without one the gateway's own is shown. */
  url3DS?: string | null;
  /** The gateway's page as a text. */
  htmlForm?: string | null;
  successUrl?: string | null;
  /** Called once for a payment, whatever its pages do afterwards. */
  onPaid: () => void;
  /**
   * Its first page can't be loaded: nothing was paid. Without it, and wherever a later page fails, that page's place is
   * taken by a card with a retry: by then the bank may have agreed, and nobody should be asked to pay again.
   */
  onFailed?: () => void;
}

/** The pages on which a customer pays by card. */
export function PaymentPage({ url3DS, htmlForm, successUrl, onPaid, onFailed, onAddress, ref }: Props) {
  const payment = url3DS || htmlForm || '';
  const answered = useRef<string>(null);
  const follow = (address: string) => {
    onAddress?.(address);
    if (answered.current === payment || !isPaid(address, successUrl)) return;
    answered.current = payment;
    onPaid();
  };
  return (
    <WebPage
      ref={ref}
      source={url3DS || !htmlForm ? { uri: payment } : { html: htmlForm }}
      onAddress={follow}
      onFailed={(isFirst) => isFirst && onFailed?.()}
      indicator="each load"
    />
  );
}
