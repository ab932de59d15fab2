import { paymentStatusTexts } from '../../Localisation/paymentStatusTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { NoteBox } from './NoteBox';

interface Props {
  /** The payment's key in `Store/paymentLog.ts`. */
  paymentKey: string;
  /** Replaces texts, for actions that aren't payments. */
  texts?: Partial<typeof paymentStatusTexts>;
  marginTop?: number;
}

const KINDS = { running: 'information', done: 'success', unanswered: 'warning' } as const;

/** Note next to a pay button: the payment is running, was made a few minutes ago, or may have been made. */
export function PaymentStatusNote({ paymentKey, texts, marginTop }: Props) {
  const status = usePaymentStatus(paymentKey);
  if (!status) return null;
  return <NoteBox kind={KINDS[status]} text={{ ...paymentStatusTexts, ...texts }[status]} marginTop={marginTop} />;
}
