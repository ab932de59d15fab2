/*
 * Lets a visitor try choosing a payment method and giving consent. The carousel is controlled: its
 * callbacks change the state here, which flows back as props. A second carousel shows the case
 * without saved cards.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { SavedCardsCarousel } from '../../App/Components/Cards/SavedCardsCarousel';
import { ConsentRow } from '../../App/Components/Forms/ConsentRow';

const visa = { token: 'a', cardType: 'Visa', cardNumberMasked: '****1234', cardExpirationDate: '2031-05-31T23:59:59Z' };
const master = { token: 'b', cardType: 'MasterCard', cardNumberMasked: '****5678', cardExpirationDate: '2030-12-31' };
/**
 * Expired in January 2024, and chosen at the start so that the expired selection is what appears
 * first.
 */
const old = { token: 'c', cardType: 'Visa', cardNumberMasked: '****9012', cardExpirationDate: '2024-01-31' };
const other = {
  token: 'd',
  cardType: 'American Express Gold',
  cardNumberMasked: '****3456',
  cardExpirationDate: '2030-07-31',
};
const CARDS = [visa, master, old, other];

export function Paying() {
  // `card` and `way` exclude each other: picking a card clears `way`, and `choose` clears `card`.
  // Changing one without the other would show two methods selected at once.
  const [card, setCard] = useState<typeof visa | null>(old);
  const [way, setWay] = useState<'code' | 'new card'>();
  const [isAgreed, setAgreed] = useState(false);
  // Name of the last pressed link in the consent sentence, printed at the bottom as proof that the
  // press arrived.
  const [opened, setOpened] = useState('');
  const choose = (next?: typeof way) => {
    setWay(next);
    setCard(null);
  };
  return (
    <>
      <SavedCardsCarousel
        cards={[{ isFirst: true }, ...CARDS, { isLast: true }]}
        savedCards={CARDS}
        selectedCard={card}
        directPaymentWithNewCard={way === 'new card'}
        paymentWithScratchCard={way === 'code'}
        onSelectCard={(next) => {
          setWay(undefined);
          setCard(next);
        }}
        onDeselectExpiredCard={setCard}
        onSelectDirectPaymentWithNewCard={() => choose('new card')}
        onPaymentWithScratchCard={() => choose('code')}
      />
      <SavedCardsCarousel cards={[{ isLast: true }]} selectedCard={null} />
      <ConsentRow
        isChosen={isAgreed}
        onPress={() => setAgreed(!isAgreed)}
        sentence={[
          'Am citit și sunt de acord cu ',
          { text: 'termenii și condțiile', onPress: () => setOpened('termeni') },
          ' generale și cu ',
          { text: 'politică de confidențialitate', onPress: () => setOpened('confidențialitate') },
          '.',
        ]}
      />
      <Text>{opened}</Text>
    </>
  );
}
