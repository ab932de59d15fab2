import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SavedCardsCarousel } from '../../Components/Cards/SavedCardsCarousel';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { ChoiceRow } from '../../Components/Controls/ChoiceRow';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { useAppSelector } from '../../Store/hooks';
import { getOrderPayment, PaymentActions } from '../../Store/payment';
import { store } from '../../Store/store';
import { Spacing, typography } from '../../Theme/AppTheme';
import { chooseCardPayment, chooseCashPayment, chooseNewCard, chooseSavedCard } from './paymentChoice';

const SMALL_WINDOW = 680;

interface Props {
  isOpen: boolean;
  onClose: () => void;
}

export function PaymentSheet({ isOpen, onClose }: Props) {
  const { height } = useWindowDimensions();
  return (
    <BottomSheetModal
      type="secondary"
      isModalVisible={isOpen}
      title={texts.paymentWays}
      minHeight={height < SMALL_WINDOW ? '90%' : '75%'}
      swipeDirection={null}
      onClose={onClose}
    >
      <PaymentOptions onClose={onClose} />
    </BottomSheetModal>
  );
}

function PaymentOptions({ onClose }: Pick<Props, 'onClose'>) {
  const payment = useAppSelector((state) => state.payment);
  const orderPayment = getOrderPayment(payment);
  const [isCardSelected, setCardSelected] = useState(false);
  const isCard = orderPayment ? orderPayment.kind !== 'cash' : isCardSelected;
  const isNewCard = orderPayment?.kind === 'new card';
  const { paymentMethods, maxReached, saveCard } = payment;

  const confirm = () => {
    if (isNewCard && maxReached) store.dispatch(PaymentActions.setSaveCard(false));
    onClose();
  };
  return (
    <View style={styles.ways}>
      <View>
        <Text style={typography.subheading}>{texts.choosePayment}</Text>
        <ChoiceRow
          kind="radio"
          isChosen={isCard}
          onPress={() => {
            setCardSelected(true);
            chooseCardPayment(paymentMethods);
          }}
        >
          <Text style={typography.body}>{texts.byCard}</Text>
        </ChoiceRow>
        <ChoiceRow kind="radio" isChosen={orderPayment?.kind === 'cash'} onPress={chooseCashPayment}>
          <Text style={typography.body}>{texts.cash}</Text>
        </ChoiceRow>
      </View>
      {isCard && (
        <View style={styles.cards}>
          <Text style={typography.subheading}>{texts.myCards}</Text>
          <SavedCardsCarousel
            cards={[...[...paymentMethods].reverse(), { isLast: true }]}
            savedCards={paymentMethods}
            selectedCard={payment.selectedPaymentMethod}
            directPaymentWithNewCard={isNewCard}
            newCardText={texts.otherCard}
            onSelectCard={chooseSavedCard}
            onDeselectExpiredCard={chooseNewCard}
            onSelectDirectPaymentWithNewCard={chooseNewCard}
          />
        </View>
      )}
      {isNewCard && maxReached && (
        <Text style={typography.body}>
          <PartlyBold parts={texts.cardsFull} />
        </Text>
      )}
      {isNewCard && !maxReached && (
        <ChoiceRow
          kind="checkbox"
          isChosen={saveCard}
          onPress={() => store.dispatch(PaymentActions.setSaveCard(!saveCard))}
        >
          <Text style={typography.body}>{texts.saveCard}</Text>
        </ChoiceRow>
      )}
      <View style={styles.foot}>
        <ActionButton
          text={orderPayment ? texts.chooseWay[orderPayment.kind] : texts.choosePayment}
          disabled={!orderPayment}
          marginTop={0}
          onPress={confirm}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ways: { flexGrow: 1, gap: Spacing.page, paddingBottom: Spacing.page },
  cards: { gap: 8 },
  foot: { flexGrow: 1, justifyContent: 'flex-end' },
});
