import { StyleSheet } from 'react-native';
import { offerTopUpTagging as tagging, tnpsTagging } from '../../Analytics/topUpEvents';
import { activationTexts } from '../../Localisation/paymentStatusTexts';
import { usePhoneNumber } from '../../Store/hooks';
import type { Option } from '../../Store/prepaidOffers';
import { store } from '../../Store/store';
import { optionKey, TopUpActions } from '../../Store/topUp';
import { showTopUpContent } from '../../Store/topUpSheet';
import { IS_SMALL_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import { AmountInLei } from './AmountInLei';
import { PayerSummary } from './PayerSummary';
import { PaymentForm } from './PaymentForm';
import type { TopUpContentProps } from './topUpContentTypes';
import type { TopUpForm } from './useTopUpForm';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

function pay({ values, shouldSaveCard }: TopUpForm, { offerId }: Option) {
  const { selectedPaymentMethod, directPaymentWithNewCard } = store.getState().payment;
  const { topUpEmail, topUpFirstName, topUpLastName } = values;
  tagging.onPayButtonClick();
  tnpsTagging.onTnpsExtraOptionReoBuyClick('reo_card');
  store.dispatch(
    TopUpActions.activateOfferByCardAttempt({
      ...{ offerId, topUpEmail, topUpFirstName, topUpLastName, directPaymentWithNewCard },
      saveCreditCard: shouldSaveCard,
      tokenId: selectedPaymentMethod?.tokenId,
    }),
  );
}

function editPayer() {
  showTopUpContent('topUpData');
  tagging.onEditPersonalInfoClick();
}

export function OfferPayment({ form }: TopUpContentProps) {
  const offer = useTopUpSheetSelector(({ topUp }) => topUp.selectedOffer);
  const ownNumber = usePhoneNumber();
  const { topUpFirstName, topUpLastName, topUpEmail } = form.values;
  if (!offer) return null;
  const price = `${offer.offerPrice} €`;
  return (
    <PaymentForm
      paymentKey={optionKey(offer.offerId, ownNumber)}
      texts={activationTexts}
      form={form}
      onPay={() => pay(form, offer)}
      analytics={{ onEdit: tagging.onEditPaymentMethodClick, onSaveCard: tagging.onSaveCardClick }}
      amount={
        <>
          <CompactText style={[typography.subheading, styles.centred]}>{offer.offerName}</CompactText>
          <CompactText style={[typography.figure, styles.centred]}>{price}</CompactText>
          <AmountInLei euros={offer.offerPrice} />
        </>
      }
      amountStyle={styles.offer}
    >
      <PayerSummary lines={[`${topUpFirstName} ${topUpLastName}`.trim(), topUpEmail]} onEdit={editPayer} />
    </PaymentForm>
  );
}

const styles = StyleSheet.create({
  offer: {
    marginTop: IS_SMALL_DEVICE ? Spacing.tiles : Spacing.page,
    marginBottom: IS_SMALL_DEVICE ? 0 : Spacing.page,
    gap: 4,
  },
  centred: { textAlign: 'center' },
});
