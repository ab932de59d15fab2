import { useState } from 'react';
import { formatEuros } from '../../Localisation/amounts';
import { newPriceText } from '../../Localisation/paymentStatusTexts';
import { NoteBox } from './NoteBox';

/** Tells the user that a price has changed since they were asked to confirm it. */
export function PriceChangeNote({ price }: { price?: number | string }) {
  const [initialPrice] = useState(price);
  if (price === undefined || String(price) === String(initialPrice)) return null;
  return <NoteBox kind="warning" text={newPriceText(formatEuros(price))} />;
}
