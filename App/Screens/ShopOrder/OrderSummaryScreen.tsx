import { useFocusEffect } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { withPageTracker } from '../../Analytics/pageTracker';
import { deselectExpiredCard } from '../../Components/Cards/choosePayment';
import { CardBrand } from '../../Components/Cards/SavedCardsCarousel';
import { describeCard, formatExpiryMonth, lastDigitsOf } from '../../Components/Cards/savedCard';
import { useOwnPaymentChoice } from '../../Components/Cards/useOwnPaymentChoice';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { BoldText } from '../../Components/Controls/BoldText';
import { CompactText } from '../../Components/Controls/CompactText';
import { EditRow, editableBoxStyle } from '../../Components/Controls/EditRow';
import { Heading } from '../../Components/Controls/Heading';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { OrderWarning } from '../../Components/Shop/OrderWarning';
import { cardTexts } from '../../Localisation/cardTexts';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { showAlertText } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { getPurchase, hasKnownPrices } from '../../Store/orderItems';
import {
  areCardsLoading,
  getOrderPayment,
  needsAnotherCard,
  PaymentActions,
  type SavedCard,
} from '../../Store/payment';
import { needsCartReview, selectCartPurchase } from '../../Store/purchase';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Spacing, surface, typography } from '../../Theme/AppTheme';
import { EmptyCart, refreshCart } from './EmptyCart';
import { checkProcessingOrders, LastOrderNote } from './LastOrderNote';
import { OrderedItems } from './OrderedItems';
import { PaymentSheet } from './PaymentSheet';
import { TermsConsent } from './TermsConsent';

function checkout() {
  const { payment, cart } = store.getState();
  if (getOrderPayment(payment)?.kind === 'saved card' && deselectExpiredCard()) return;
  if (!cart.processingOrders) return store.dispatch(CartActions.checkoutAttempt(true));
  const reason = cart.processingOrders === 'unknown' ? texts.lastOrder.unanswered : texts.alreadyProcessing;
  showAlertText('warning', reason, 'OrderSummaryScreen');
}

/** Returns to the form, which still contains what the user has entered. */
const editDelivery = () => rootNavigationService.navigate('CollectShippingAddressScreen');

/**
 * Identifies which data the previous steps required: more for a contract than for a phone alone, and less for a new
 * number.
 */
function selectPurchaseType(state: RootState) {
  const { kind, hasContract, isNewNumber } = selectCartPurchase(state);
  return kind && [kind, hasContract, isNewNumber].join();
}

/** Returns to the cart if it now contains another type of purchase, because that needs other data. */
function useReturnToCartOnChange() {
  const purchaseType = useAppSelector(selectPurchaseType);
  const [initialPurchaseType] = useState(purchaseType);
  const needsReview = useAppSelector(needsCartReview);
  const isCovered = use(IsCoveredContext); // also by a newer view of the app, which may show the order's result
  useEffect(() => {
    const hasChanged = initialPurchaseType !== undefined && purchaseType !== initialPurchaseType;
    if (isCovered || !purchaseType || !(hasChanged || needsReview)) return;
    rootNavigationService.navigate('ShoppingCartScreen');
    showAlertText('warning', texts.cartChanged, 'ShoppingCartScreen');
  }, [isCovered, purchaseType, initialPurchaseType, needsReview]);
}

export const OrderSummaryScreen = withPageTracker(function OrderSummaryScreen() {
  const [hasAgreed, setAgreed] = useState(false);
  const [isSheetOpen, setSheetOpen] = useState(false);
  useFocusEffect(refreshCart);
  useReturnToCartOnChange();
  useOwnPaymentChoice();
  useAppForeground(checkProcessingOrders);
  useEffect(() => {
    store.dispatch(PaymentActions.getCardsAttempt());
    checkProcessingOrders();
    store.dispatch(PaymentActions.setSaveCard(false));
  }, []);

  const isLoadingCards = useAppSelector(areCardsLoading);
  const isAdding = useAppSelector(({ cart }) => cart.loading);
  /**
   * The order button waits until the cart is loaded, the buyer's data is accepted, and it is known whether a previous
   * order is being processed. That order may exist even if its response was lost.
   */
  const isCartLoading = useAppSelector(({ cart }) => cart.requestState === 'running');
  const isWaiting =
    useAppSelector(({ cart, personalInformation }) => cart.isCheckingOrders || personalInformation.loading) ||
    isCartLoading;
  const isDataRefused = useAppSelector(({ personalInformation }) => personalInformation.serverError !== null);
  const isDocumentMissing = useAppSelector(({ personalInformation }) => personalInformation.isDocumentMissing);
  const hasCartFailed = useAppSelector(({ cart }) => cart.requestState === 'failed');
  const hasPurchase = useAppSelector(({ cart }) => cart.orderItems.length > 0) && !hasCartFailed;
  const hasPrice = useAppSelector(({ cart }) => hasKnownPrices(getPurchase(cart.orderItems)));
  const hasPayment = useAppSelector(({ payment }) => getOrderPayment(payment) !== undefined);
  const hasCardExpired = useAppSelector(needsAnotherCard) && !hasPayment;
  return (
    <>
      <WhiteHeader title={texts.summary} exitButton="close" />
      <ScreenContainer isLoading={isLoadingCards || isAdding}>
        {hasPurchase || isCartLoading ? (
          <PageScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
            <Delivery />
            <Payment onChange={() => setSheetOpen(true)} />
            <OrderedItems />
            <TermsConsent isAccepted={hasAgreed} onChange={setAgreed} />
            <LastOrderNote />
            <OrderWarning />
            <FormMessage isVisible={hasCardExpired} message={cardTexts.expired} />
            <FormMessage isVisible={isDataRefused} message={texts.dataRefused} />
            <FormMessage isVisible={isDocumentMissing && !isDataRefused} message={texts.documentMissing} />
            <ActionButton
              text={isDataRefused ? texts.checkData : texts.send}
              disabled={!isDataRefused && (!hasPayment || !hasPrice || !hasAgreed || isAdding)}
              loading={isWaiting && hasPayment && hasAgreed}
              marginTop={0}
              onPress={isDataRefused ? editDelivery : checkout}
            />
          </PageScrollView>
        ) : (
          <EmptyCart hasFailed={hasCartFailed} />
        )}
      </ScreenContainer>
      <PaymentSheet isOpen={isSheetOpen} onClose={() => setSheetOpen(false)} />
    </>
  );
}, 'OrderSummaryScreen');

function Delivery() {
  const { firstName, lastName } = useAppSelector(({ profile }) => profile.personalInfo);
  const { addressLine, city, county } = useAppSelector(({ profile }) => profile.shippingAddressInfo);
  return (
    <View style={editableBoxStyle}>
      <EditRow title={texts.delivery} label={texts.change} isLabelShown onPress={editDelivery} />
      <Text style={typography.body}>
        <BoldText>{`${firstName} ${lastName}`}</BoldText>
        {`\n${[addressLine, city, county.name].filter(Boolean).join(', ')}`}
      </Text>
    </View>
  );
}

function Payment({ onChange }: { onChange: () => void }) {
  const payment = useAppSelector((state) => state.payment);
  const orderPayment = getOrderPayment(payment);
  const isLoading = useAppSelector(areCardsLoading);
  if (!orderPayment)
    return (
      <View style={[surface, styles.choice]}>
        <Heading size="subheading">{texts.payment}</Heading>
        {isLoading ? (
          <Placeholder>
            <Shimmer height={45} />
          </Placeholder>
        ) : (
          <ActionButton text={texts.choosePayment} marginTop={0} onPress={onChange} />
        )}
      </View>
    );
  return (
    <View style={editableBoxStyle}>
      <EditRow title={texts.payment} label={texts.change} isLabelShown onPress={onChange} />
      {orderPayment.kind === 'saved card' ? (
        <ChosenCard card={orderPayment.card} />
      ) : (
        <Text style={typography.body}>{orderPayment.kind === 'cash' ? texts.cash : texts.byCard}</Text>
      )}
    </View>
  );
}

function ChosenCard({ card }: { card: SavedCard }) {
  const details = `   ••••  ${lastDigitsOf(card)}\n${texts.expires}${formatExpiryMonth(card)}`;
  return (
    <View accessible accessibilityLabel={describeCard(card)} style={styles.card}>
      <CompactText style={[typography.body, styles.texts]}>
        <BoldText>{card.cardType?.toUpperCase()}</BoldText>
        {details}
      </CompactText>
      <CardBrand type={card.cardType} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.tiles, padding: Spacing.screen, paddingBottom: Spacing.page },
  choice: { gap: Spacing.tiles },
  card: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  texts: { flex: 1 },
});
