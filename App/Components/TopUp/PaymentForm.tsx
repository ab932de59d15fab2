import type { ComponentProps, PropsWithChildren } from 'react';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { useStanding } from '../../Store/hooks';
import { openBody } from '../../Store/topUpSheet';
import { ActionButton } from '../Controls/ActionButton';
import { LastPayment } from '../Payments/LastPayment';
import { SheetForm } from '../Sheets/SheetForm';
import { PaymentMethod } from './PaymentMethod';
import { useOpenState } from './useOpenState';

interface Props extends ComponentProps<typeof PaymentMethod>, ComponentProps<typeof LastPayment> {
  /** What is to be paid isn't known. */
  isUnpriced?: boolean;
  onPay: () => void;
}

/** What is paid, how it is paid, and the button to pay it; a top-up code is entered first. */
export function PaymentForm({ what, texts: words, isUnpriced, onPay, children, ...method }: PropsWithChildren<Props>) {
  const { form } = method;
  const isCode = useOpenState(({ payment }) => payment.paymentWithScratchCard) === true;
  const canPay = useOpenState(
    ({ payment }) => payment.directPaymentWithNewCard === true || payment.selectedPaymentMethod !== null,
  );
  const pay = () => {
    form.setMethodOpen(false); // whoever comes back reads what was chosen
    onPay();
  };
  return (
    <SheetForm
      isEndShown={form.isMethodOpen}
      foot={
        <ActionButton
          isHarmless={isCode}
          text={isCode ? texts.continue : texts.pay}
          disabled={isUnpriced || (!canPay && !isCode)}
          loading={useStanding(what) === 'running'}
          marginTop={0}
          onPress={() => (isCode ? openBody('topUpScratchCard') : pay())}
        />
      }
    >
      <LastPayment what={what} texts={words} />
      {children}
      <PaymentMethod {...method} />
    </SheetForm>
  );
}
