import { CurrentBillCard } from 'rn-qlx-billing';
import { Part } from './Part';

/** The parts of rn-qlx-billing. */
export const Billing = () => (
  <Part
    name="CurrentBillCard"
    states={{
      'to pay': <CurrentBillCard amount="142.50 lei" note="Scadentă pe 12 ianuarie" />,
      'no bill yet': <CurrentBillCard note="Factura ta nu a fost emisă încă." />,
    }}
  />
);
