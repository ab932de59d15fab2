import { useImperativeHandle, useRef, useState } from 'react';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { Notice } from '../Notices/Notice';
import { isPaid } from './isPaid';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onAddress'> {
  /** The bank's 3-D Secure page; without one the gateway's own is shown. */
  url3DS?: string | null;
  /** The gateway's page as a text. */
  htmlForm?: string | null;
  successUrl?: string | null;
  /** Called once for a payment, whatever its pages do afterwards. */
  onPaid: () => void;
  /** Its first page can't be loaded: nothing was paid. Without it that page's place is taken by a card with a retry. */
  onFailed?: () => void;
  /** A later page has failed, or the system has ended it: the bank may have agreed. A notice stands there that says so. */
  onUnanswered?: () => void;
  ref?: React.Ref<Pick<WebFrameHandle, 'reload'>>;
}

/** The pages on which a customer pays by card. */
export function PaymentPage({ url3DS, htmlForm, successUrl, onPaid, onFailed, onUnanswered, onAddress, ref }: Props) {
  const payment = url3DS || htmlForm || '';
  const answered = useRef<string>(null);
  const [unanswered, setUnanswered] = useState<string>();
  const [turn, setTurn] = useState(0);
  // From the first page on: the bank's last form must not go out again.
  useImperativeHandle(ref, () => ({ reload: () => setTurn(turn + 1) }));
  const follow = (address: string) => {
    onAddress?.(address);
    if (answered.current === payment || !isPaid(address, successUrl)) return;
    answered.current = payment;
    onPaid();
  };
  function fail(isFirst: boolean) {
    if (answered.current === payment) return;
    if (isFirst) return onFailed?.();
    setUnanswered(payment);
    onUnanswered?.();
  }
  if (unanswered === payment) return <Notice text={topUpTexts.paymentUnknown} />;
  return (
    <WebPage
      key={turn}
      source={url3DS || !htmlForm ? { uri: payment } : { html: htmlForm }}
      onAddress={follow}
      onFailed={fail}
      indicator="each load"
    />
  );
}
