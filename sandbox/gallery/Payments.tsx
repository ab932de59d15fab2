import { useEffect } from 'react';
import { LastPayment } from '../../App/Components/Payments/LastPayment';
import { activationTexts } from '../../App/Localisation/paymentTexts';
import { type Payment, PaymentsActions } from '../../App/Store/payments';
import { store } from '../../App/Store/store';
import { Part } from './Part';
import { WithStore } from './WithStore';

const STATES: Payment['state'][] = ['running', 'done', 'unanswered'];

function Log() {
  useEffect(() => {
    for (const [id, state] of STATES.entries()) {
      store.dispatch(PaymentsActions.beginPayment(id, state));
      store.dispatch(PaymentsActions.notePayment(id, state));
    }
  }, []);
  return null;
}

export const Payments = () => (
  <WithStore>
    <Log />
    <Part
      name="LastPayment"
      states={{
        running: <LastPayment what="running" />,
        done: <LastPayment what="done" />,
        unanswered: <LastPayment what="unanswered" />,
        'an option, unanswered': <LastPayment what="unanswered" texts={activationTexts} />,
      }}
    />
  </WithStore>
);
