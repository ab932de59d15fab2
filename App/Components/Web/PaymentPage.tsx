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
}

/** The pages on which a customer pays by card. */
export function PaymentPage({ url3DS, htmlForm, successUrl, onPaid, onAddress, ref }: Props) {
  const payment = url3DS || htmlForm || '';
  const answered = useRef<string>(null);
  const follow = (address: string) => {
    onAddress?.(address);
    if (answered.current === payment || !isPaid(address, successUrl)) return;
    answered.current = payment;
    onPaid();
  };
  return (
    <WebPage ref={ref} source={url3DS ? { uri: url3DS } : { html: payment }} onAddress={follow} indicator="each load" />
  );
}
