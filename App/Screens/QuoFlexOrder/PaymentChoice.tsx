import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { trackFlexClick } from '../../Analytics/flexCheckout';
import { choosePayment } from '../../Components/Cards/choosePayment';
import { SavedCardsCarousel } from '../../Components/Cards/SavedCardsCarousel';
import { Heading } from '../../Components/Controls/Heading';
import { RadioButton } from '../../Components/Controls/RadioButton';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';
import { typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/** The plan can only be paid by card, either a saved one or a new one. */
export function PaymentChoice() {
  const savedCards = useAppSelector(({ payment }) => payment.paymentMethods);
  const selectedCard = useAppSelector(({ payment }) => payment.selectedPaymentMethod);
  const isNewCard = useAppSelector(({ payment }) => payment.directPaymentWithNewCard);
  const isCardLimitReached = useAppSelector(({ payment }) => payment.maxReached);
  return (
    <View style={styles.payment}>
      <Heading size="subheading">{flexTexts.paymentMethod}</Heading>
      <View style={styles.row}>
        <RadioButton selected />
        <Text style={[typography.body, styles.way]}>{flexTexts.creditCard}</Text>
        <Image source={Images.visa} contentFit="contain" style={styles.logo} />
        <Image source={Images.masterCard} contentFit="contain" style={styles.logo} />
      </View>
      {isNewCard === null ? (
        <Placeholder>
          <Shimmer height={72} style={styles.loading} />
        </Placeholder>
      ) : (
        <SavedCardsCarousel
          cards={[...[...savedCards].reverse(), ...(isCardLimitReached ? [] : [{ isLast: true }])]}
          savedCards={savedCards}
          selectedCard={selectedCard}
          directPaymentWithNewCard={isNewCard}
          newCardText={flexTexts.newCard}
          onSelectCard={(card) => {
            choosePayment(card);
            trackFlexClick('savedCard');
          }}
          onDeselectExpiredCard={() => choosePayment(null)}
          onSelectDirectPaymentWithNewCard={() => {
            choosePayment(null, true);
            trackFlexClick('newCard');
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  payment: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  way: { flex: 1 },
  logo: { width: 34, height: 20 },
  loading: { width: 138, marginVertical: 5 },
});
