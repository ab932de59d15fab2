/*
 * Fills the payment log with one payment per state, then shows a status note for each. `Log` draws
 * nothing and only dispatches once on mount, so the notes first render before the entries exist
 * and pick them up afterwards.
 */
import { useEffect } from 'react';
import { PaymentStatusNote } from '../../App/Components/Notices/PaymentStatusNote';
import { activationTexts } from '../../App/Localisation/paymentStatusTexts';
import { type Payment, PaymentLogActions } from '../../App/Store/paymentLog';
import { store } from '../../App/Store/store';
import { Part } from './Part';
import { WithStore } from './WithStore';

const STATES: Payment['state'][] = ['running', 'done', 'unanswered'];

function Log() {
  useEffect(() => {
    for (const [id, state] of STATES.entries()) {
      // The state name doubles as the payment key, so `paymentKey="done"` finds the payment noted
      // as `done`, with id 1.
      store.dispatch(PaymentLogActions.beginPayment(id, state));
      store.dispatch(PaymentLogActions.notePayment(id, state));
    }
  }, []);
  return null;
}

export const Payments = () => (
  <WithStore>
    <Log />
    <Part
      name="PaymentStatusNote"
      states={{
        running: <PaymentStatusNote paymentKey="running" />,
        done: <PaymentStatusNote paymentKey="done" />,
        unanswered: <PaymentStatusNote paymentKey="unanswered" />,
        'unanswered, for an option': <PaymentStatusNote paymentKey="unanswered" texts={activationTexts} />,
      }}
    />
  </WithStore>
);
