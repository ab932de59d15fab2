import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { areCardsLoading, PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';
import { typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { choosePayment } from '../Cards/choosePayment';
import { CardBrand, SavedCardsCarousel } from '../Cards/SavedCardsCarousel';
import { describeCard, lastDigitsOf } from '../Cards/savedCard';
import { BoldText } from '../Controls/BoldText';
import { ChoiceRow } from '../Controls/ChoiceRow';
import { CompactText } from '../Controls/CompactText';
import { EditRow } from '../Controls/EditRow';
import type { TopUpForm } from './useTopUpForm';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

interface Props {
  form: TopUpForm;
  acceptsVoucher?: boolean;
  /** Whether the card is charged every month. A new card is then saved without asking. */
  isMonthly?: boolean;
  analytics: Partial<Record<'onEdit' | 'onNewCard' | 'onCode' | 'onSaveCard', () => void>>;
}

export function PaymentMethod({ form, acceptsVoucher = false, isMonthly = false, analytics }: Props) {
  const savedCards = useTopUpSheetSelector(({ payment }) => payment.paymentMethods);
  const selectedCard = useTopUpSheetSelector(({ payment }) => payment.selectedPaymentMethod);
  const isNewCard = useTopUpSheetSelector(({ payment }) => payment.directPaymentWithNewCard) === true;
  const isVoucherSelected = useTopUpSheetSelector(({ payment }) => payment.paymentWithScratchCard) === true;
  const isCardLimitReached = useTopUpSheetSelector(({ payment }) => payment.maxReached);
  const { shouldSaveCard, setShouldSaveCard, isEditingMethod, setEditingMethod } = form;
  const isLoading = useTopUpSheetSelector(areCardsLoading);
  /** Shows all payment methods immediately, for example after the only saved card has expired. */
  const isNothingChosen = !isLoading && !selectedCard && !isNewCard && !isVoucherSelected;
  return (
    <View style={styles.method}>
      <EditRow
        title={texts.paymentMethod}
        label={texts.editPaymentMethod}
        isExpanded={isEditingMethod}
        onPress={() => {
          analytics.onEdit?.();
          setEditingMethod(!isEditingMethod);
        }}
      />
      {isEditingMethod || isNothingChosen ? (
        <SavedCardsCarousel
          cards={[
            ...(acceptsVoucher ? [{ isFirst: true }] : []),
            ...[...savedCards].reverse(),
            ...(isMonthly && isCardLimitReached ? [] : [{ isLast: true }]),
          ]}
          savedCards={savedCards}
          selectedCard={selectedCard}
          directPaymentWithNewCard={isNewCard}
          paymentWithScratchCard={isVoucherSelected}
          onSelectCard={(card) => {
            setShouldSaveCard(false);
            choosePayment(card);
          }}
          onDeselectExpiredCard={() => store.dispatch(PaymentActions.updateSelectedPaymentMethod(null))}
          onSelectDirectPaymentWithNewCard={() => {
            analytics.onNewCard?.();
            choosePayment(null, !isNewCard);
          }}
          onPaymentWithScratchCard={() => {
            analytics.onCode?.();
            setShouldSaveCard(false);
            choosePayment(null, false, !isVoucherSelected);
          }}
        />
      ) : (
        <>
          {selectedCard && <ChosenCard card={selectedCard} />}
          {isNewCard && (
            <Text style={typography.body}>{isMonthly || savedCards.length > 0 ? texts.anotherCard : texts.card}</Text>
          )}
          {isVoucherSelected && <Text style={typography.body}>{texts.code}</Text>}
        </>
      )}
      {isNewCard && !isCardLimitReached && isMonthly && (
        <View style={styles.safe}>
          <Image source={Images.lock} style={styles.lock} />
          <Text style={[typography.note, styles.reason]}>{texts.cardIsSafe}</Text>
        </View>
      )}
      {isNewCard && !isCardLimitReached && !isMonthly && (
        <ChoiceRow
          kind="checkbox"
          isChosen={shouldSaveCard}
          onPress={() => {
            setShouldSaveCard(!shouldSaveCard);
            analytics.onSaveCard?.();
          }}
        >
          <Text style={typography.body}>
            <BoldText>{texts.saveCard}</BoldText>
            {texts.saveCardReason}
          </Text>
        </ChoiceRow>
      )}
    </View>
  );
}

function ChosenCard({ card }: { card: SavedCard }) {
  const number = `•••• •••• •••• ${lastDigitsOf(card)}`;
  return (
    <View accessible accessibilityLabel={describeCard(card)} style={styles.card}>
      <CompactText style={typography.body}>{number}</CompactText>
      <CardBrand type={card.cardType} />
    </View>
  );
}

const styles = StyleSheet.create({
  method: { gap: 8, minHeight: 76 },
  safe: { flexDirection: 'row', gap: 12, marginTop: 4 },
  lock: { width: 24, height: 24 },
  reason: { flex: 1 },
  card: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 }, // wraps with large text
});
