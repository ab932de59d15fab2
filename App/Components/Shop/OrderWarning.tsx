import { orderTexts } from '../../Localisation/orderTexts';
import { useAppSelector } from '../../Store/hooks';
import { NoteBox } from '../Notices/NoteBox';

/** Shows why nothing was ordered, or that the cart has changed. */
export function OrderWarning() {
  const warning = useAppSelector(({ cart }) => cart.orderWarning);
  return warning && <NoteBox kind="warning" text={orderTexts[warning]} />;
}
