import { useState } from 'react';
import { useHasLasted } from 'rn-qlx-foundation/Components/useHasLasted';
import { formatEuros } from '../../Localisation/amounts';
import { newPriceText, PRICE_UNKNOWN } from '../../Localisation/paymentStatusTexts';
import type { PriceList } from '../../Store/prices';
import { useArePricesOutdated } from '../Frame/usePriceReload';
import { NoteBox } from './NoteBox';

interface Props {
  list: PriceList;
  price?: number | string;
}

const MAX_RELOAD_MS = 5000;

/**
 * Tells the user that a price has changed since they were asked to confirm it, or why the button has been busy for some
 * seconds: the price can't be reloaded.
 */
export function PriceChangeNote({ list, price }: Props) {
  const [initialPrice] = useState(price);
  const isUnknown = useHasLasted(useArePricesOutdated(list), MAX_RELOAD_MS);
  if (isUnknown) return <NoteBox kind="warning" text={PRICE_UNKNOWN} />;
  if (price === undefined || String(price) === String(initialPrice)) return null;
  return <NoteBox kind="warning" text={newPriceText(formatEuros(price))} />;
}
