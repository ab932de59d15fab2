import { Image } from 'expo-image';
import { type PropsWithChildren, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, type TextProps, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { cardTexts } from '../../Localisation/cardTexts';
import { isExpired, type SavedCard } from '../../Store/payment';
import { Colors, Fonts, lightShadowing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CompactText } from '../Controls/CompactText';
import { GuardedTouchable } from '../Controls/Touchable';
import { describeCard, formatExpiryMonth, lastDigitsOf } from './savedCard';

/** With larger text, a tile would be wider than a phone, and hide that there are others. */
const MAX_FONT_SCALE = 2;

/** Entries that aren't saved cards: a new card (`isLast`) or a top-up code (`isFirst`). */
type NonCardOption = { isFirst?: boolean; isLast?: boolean };

interface Props<Card> {
  cards: readonly (NoInfer<Card> | NonCardOption)[];
  selectedCard: Card | null;
  /** Only determines the default of `newCardText`. */
  savedCards?: readonly unknown[];
  /** Whether the new card is selected. */
  directPaymentWithNewCard?: boolean;
  /** Whether the top-up code is selected. */
  paymentWithScratchCard?: boolean;
  newCardText?: string;
  onSelectCard?: (card: Card) => void;
  onDeselectExpiredCard?: (card: null) => void;
  onSelectDirectPaymentWithNewCard?: (isChosen: true) => void;
  onPaymentWithScratchCard?: (isChosen: true) => void;
}

/** Selects the payment method: a saved card, a new card or a top-up code. */
export function SavedCardsCarousel<Card extends SavedCard>(props: Props<Card>) {
  const {
    cards,
    selectedCard,
    savedCards = [],
    directPaymentWithNewCard = false,
    paymentWithScratchCard = false,
    newCardText = savedCards.length > 0 ? cardTexts.payByOtherCard : cardTexts.payByCard,
  } = props;
  const { onSelectCard, onDeselectExpiredCard, onSelectDirectPaymentWithNewCard, onPaymentWithScratchCard } = props;

  const expired = cards.find((card) => 'token' in card && card.token === selectedCard?.token && isExpired(card));
  const onDeselectRef = useEffectEvent(() => onDeselectExpiredCard?.(null));
  const expiredToken = expired && selectedCard?.token;
  useEffect(() => {
    if (expiredToken !== undefined) onDeselectRef();
  }, [expiredToken]);

  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.row} accessibilityRole="radiogroup">
      {cards.map((card) => {
        if ('isLast' in card && card.isLast)
          return (
            <Tile
              key="new card"
              isChosen={directPaymentWithNewCard}
              onPress={() => onSelectDirectPaymentWithNewCard?.(true)}
            >
              <TileLabel style={styles.way}>{newCardText}</TileLabel>
            </Tile>
          );
        if (!('token' in card))
          return (
            <Tile key="code" isChosen={paymentWithScratchCard} onPress={() => onPaymentWithScratchCard?.(true)}>
              <TileLabel style={styles.way}>{cardTexts.useCode}</TileLabel>
            </Tile>
          );
        return (
          <Tile
            key={card.token}
            isChosen={card.token === selectedCard?.token}
            isExpired={isExpired(card)}
            label={describeCard(card)}
            onPress={() => onSelectCard?.(card)}
          >
            <CardFace card={card} />
          </Tile>
        );
      })}
    </ScrollView>
  );
}

type TileProps = PropsWithChildren<{ isChosen: boolean; isExpired?: boolean; label?: string; onPress: () => void }>;

function Tile({ isChosen, isExpired = false, label, onPress, children }: TileProps) {
  const fontScale = useFontScale(MAX_FONT_SCALE);
  return (
    <GuardedTouchable
      appearance={`${isExpired}`}
      disabled={isExpired}
      onPress={onPress}
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={isChosen}
      style={[
        styles.tile,
        { width: WIDTH * fontScale, minHeight: HEIGHT * fontScale },
        isChosen && styles.chosen,
        isExpired && styles.expired,
      ]}
    >
      {isChosen && (
        <Image
          source={CHECKMARK_IMAGE}
          contentPosition="top right"
          contentFit="contain"
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </GuardedTouchable>
  );
}

function CardFace({ card }: { card: SavedCard }) {
  return (
    <>
      <View style={styles.line}>
        <CardBrand type={card.cardType} />
        {isExpired(card) && <TileLabel style={[styles.small, styles.red]}>{cardTexts.expired}</TileLabel>}
      </View>
      <View style={styles.line}>
        <TileLabel style={styles.small}>{formatExpiryMonth(card)}</TileLabel>
        <View style={styles.number}>
          <TileLabel style={[styles.small, styles.bold]}>{HIDDEN_DIGITS}</TileLabel>
          <TileLabel style={[styles.small, styles.bold]}>{lastDigitsOf(card)}</TileLabel>
        </View>
      </View>
    </>
  );
}

const HIDDEN_DIGITS = '••••';

const TileLabel = (props: TextProps) => <CompactText maxFontScale={MAX_FONT_SCALE} {...props} />;

const LOGOS: Record<string, { source: number; width: number; height: number } | undefined> = {
  Visa: { source: Images.visa, width: 39, height: 15 },
  MasterCard: { source: Images.masterCard, width: 48, height: 24 },
};

/** Logo that scales with the text, or the brand's name if there is no logo. */
export function CardBrand({ type = '' }: { type?: string }) {
  const scale = useFontScale(1.5);
  const logo = LOGOS[type];
  if (!logo) return <TileLabel style={styles.type}>{type.slice(0, 16)}</TileLabel>;
  const size = { width: logo.width * scale, height: logo.height * scale };
  return <Image source={logo.source} contentFit="contain" accessibilityLabel={type} style={size} />;
}

const CHECKMARK_IMAGE = require('../../Images/TopUp/card_check_bk.svg');
const WIDTH = 138;
const HEIGHT = 72;
const { bold, regular } = Fonts.quorvel;

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginRight: -10 },
  tile: {
    justifyContent: 'center',
    margin: 3,
    marginRight: 16,
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 6,
    backgroundColor: Colors.qlWhite,
    ...lightShadowing,
  },
  chosen: { borderColor: Colors.trueGreen },
  expired: { opacity: 0.6 },
  way: { ...regular, padding: 10, fontSize: 14, textAlign: 'center', color: Colors.qlMineshaft },
  line: {
    flexDirection: 'row',
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  type: { ...regular, flexShrink: 1, fontSize: 14, color: Colors.qlMineshaft },
  small: { ...regular, fontSize: 12, color: Colors.qlMineshaft },
  bold,
  number: { flexDirection: 'row', gap: 5 },
  red: { color: Colors.qlRed },
});
