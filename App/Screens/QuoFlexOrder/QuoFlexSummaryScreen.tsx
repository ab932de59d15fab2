import { useFocusEffect } from '@react-navigation/native';
import { Image } from 'expo-image';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { trackFlexClick } from '../../Analytics/flexCheckout';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { withPageTracker } from '../../Analytics/pageTracker';
import { deselectExpiredCard } from '../../Components/Cards/choosePayment';
import { useOwnPaymentChoice } from '../../Components/Cards/useOwnPaymentChoice';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { EditRow, editableBoxStyle } from '../../Components/Controls/EditRow';
import { Heading } from '../../Components/Controls/Heading';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { ExpandableFlexOfferCard } from '../../Components/Flex/ExpandableFlexOfferCard';
import { PageFoot } from '../../Components/Flex/PageFoot';
import { usePromotions } from '../../Components/Flex/usePromotions';
import { ConsentRow } from '../../Components/Forms/ConsentRow';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { hasErrors } from '../../Components/Forms/getFieldError';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { OrderWarning } from '../../Components/Shop/OrderWarning';
import { openLink } from '../../Components/Web/openLink';
import { appConfig } from '../../Config/appConfig';
import { getContactNumber } from '../../Customer/appUser';
import { toNationalNumber } from '../../Customer/msisdn';
import { cardTexts } from '../../Localisation/cardTexts';
import { flexTexts } from '../../Localisation/flexTexts';
import { showAlertText } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { getFlexEmail } from '../../Services/quoFlex';
import { useAppSelector, usePhoneNumber } from '../../Store/hooks';
import { areCardsLoading, needsAnotherCard, PaymentActions } from '../../Store/payment';
import { flexOrderKey, NEW_FLEX, PORT_IN, PREPAID_TO_FLEX, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { EmptyFlexCart, loadCart } from './EmptyFlexCart';
import { OrderStepLayout } from './OrderStepLayout';
import { PaymentChoice } from './PaymentChoice';
import { SummarySheet, setSheetContent } from './SummarySheet';
import { STEPPER_CONFIG } from './steps';
import { TotalCost } from './TotalCost';
import { validateForm, validateInput } from './validation';

const STEPS = {
  [NEW_FLEX]: STEPPER_CONFIG.SUMMARY_SCREEN_SIMPLE,
  [PORT_IN]: STEPPER_CONFIG.SUMMARY_SCREEN,
  [PREPAID_TO_FLEX]: STEPPER_CONFIG.SUMMARY_SCREEN_PREPAID,
};
const { terms, tariffs, internationalTariffs, privacy } = appConfig.flexDocuments;
const DOCUMENTS = [
  { text: flexTexts.terms, onPress: () => openLink(terms) },
  { text: flexTexts.tariffs, onPress: () => openLink(tariffs) },
  { text: flexTexts.internationalTariffs, onPress: () => openLink(internationalTariffs) },
  { text: flexTexts.privacy, onPress: () => openLink(privacy) },
];
const CONSENT = flexTexts.consent.flatMap((text, index) => [text, ...DOCUMENTS.slice(index, index + 1)]);

const showWarning = (messageLabel: string) => showAlertText('warning', messageLabel, 'QuoFlexSummaryScreen');

function activateFlexOrder(email: string, termsAccepted: boolean) {
  if (hasErrors(validateForm({ email }, ['email']))) return showWarning(flexTexts.emailMissing);
  if (!termsAccepted) return showWarning(flexTexts.termsMissing);
  if (deselectExpiredCard()) return;
  store.dispatch(QuoFlexActions.checkoutFlexAttempt({ email, agreeTermsAndConditions: true }));
}

export const QuoFlexSummaryScreen = withPageTracker(function QuoFlexSummaryScreen() {
  const [steps] = useState(() => STEPS[store.getState().quoFlex.flowType]);
  const [email, setEmail] = useState(() => getFlexEmail(store.getState()));
  const [emailError, setEmailError] = useState<ReturnType<typeof validateInput>>(null);
  const [termsAccepted, setTermsAccepted] = useState(false);

  useFocusEffect(loadCart);
  useOwnPaymentChoice();
  useEffect(() => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    flexFacebookAppEvents.onFlexSummaryScreenEventFB(selectedFlexOffer);
    flexFirebaseCommerceEvents.onFlexSummaryScreenEventFirebase(selectedFlexOffer);
    store.dispatch(PaymentActions.getCardsAttempt());
    setSheetContent(''); // otherwise, an open sheet for a change of plan would also load this order's bank page
    return () => setSheetContent('');
  }, []);

  const changeEmail = (text: string) => {
    const error = validateInput('email', text);
    setEmail(text);
    setEmailError(error);
    if (!error) store.dispatch(QuoFlexActions.setFlexProps('email', text));
  };

  const item = useAppSelector(({ quoFlex }) => quoFlex.cartItems[0]);
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);
  /** The buyer's profile tells whether the first month is free. */
  const isPromotionUnknown = useAppSelector(({ quoFlex }) => quoFlex.editedFields !== null);
  const hasCartFailed = useAppSelector(({ quoFlex }) => quoFlex.hasCartFailed);
  const hasCard = useAppSelector(
    (state) =>
      !areCardsLoading(state) &&
      (state.payment.directPaymentWithNewCard || state.payment.selectedPaymentMethod !== null),
  );
  const hasCardExpired = useAppSelector(needsAnotherCard);
  const { hasFreeMonth } = usePromotions();
  const paymentKey = flexOrderKey(usePhoneNumber());
  if ((!item || hasCartFailed) && !isLoading)
    return (
      <OrderStepLayout steps={steps}>
        <EmptyFlexCart hasFailed={hasCartFailed}>
          <PaymentStatusNote paymentKey={paymentKey} texts={flexTexts.lastOrder} />
          <OrderWarning />
        </EmptyFlexCart>
      </OrderStepLayout>
    );
  return (
    <>
      <OrderStepLayout steps={steps}>
        <View style={styles.content}>
          <View style={styles.texts}>
            <Heading size="title">{flexTexts.summary}</Heading>
            <Text style={typography.body}>{flexTexts.checkOrder}</Text>
          </View>
          <ExpandableFlexOfferCard screen="summaryScreen" title={item?.name} amount={item?.salePrice?.amount} />
          <KeptNumber />
          <View style={editableBoxStyle}>
            <EditRow
              title={flexTexts.emailAddress}
              label={flexTexts.editEmail}
              onPress={() => {
                setSheetContent('editEmail');
                trackFlexClick('editEmail');
              }}
            />
            <Text style={typography.body}>{email || flexTexts.enterEmail}</Text>
          </View>
          <Delivery />
          <View style={styles.payment}>
            <PaymentChoice />
            {hasFreeMonth && (
              <Reminder isRed>
                <PartlyBold parts={flexTexts.cardCheck} />
              </Reminder>
            )}
            <Reminder>{flexTexts.cardIsSafe}</Reminder>
          </View>
        </View>
        <PageFoot>
          <TotalCost deliveryTime={flexTexts.summaryDeliveryTime} />
          <View style={styles.consent}>
            <ConsentRow
              sentence={CONSENT}
              isChosen={termsAccepted}
              onPress={() => {
                setTermsAccepted(!termsAccepted);
                trackFlexClick('terms');
              }}
            />
          </View>
          <PaymentStatusNote paymentKey={paymentKey} texts={flexTexts.lastOrder} />
          <OrderWarning />
          <FormMessage isVisible={!email} message={flexTexts.emailMissing} />
          <FormMessage isVisible={hasCardExpired} message={cardTexts.expired} />
          <ActionButton
            localized
            screen="FLEX"
            textKey="activate"
            loading={isPromotionUnknown}
            disabled={isLoading || !item?.salePrice || !termsAccepted || !email || !hasCard}
            onPress={() => {
              activateFlexOrder(email, termsAccepted);
              trackFlexClick('activate');
            }}
          />
        </PageFoot>
      </OrderStepLayout>
      <SummarySheet email={email} emailError={emailError} onEmailChange={changeEmail} />
    </>
  );
}, 'QuoFlexSummaryScreen');

/** Shows the number that moves to Flex, so that users with several numbers can check it. */
function KeptNumber() {
  const number = useAppSelector(({ auth }) => toNationalNumber(getContactNumber(auth.user)));
  const flowType = useAppSelector(({ quoFlex }) => quoFlex.flowType);
  if (flowType === NEW_FLEX) return null;
  return (
    <View style={styles.number}>
      <Text accessibilityRole="header" style={typography.subheading}>
        {flexTexts.keptNumber}
      </Text>
      <Text style={typography.body}>{number}</Text>
    </View>
  );
}

/** Hidden for prepaid numbers that move to Flex, because they need no new SIM card. */
function Delivery() {
  const address = useAppSelector(({ quoFlex }) => quoFlex.shippingAddress ?? quoFlex.personData);
  const flowType = useAppSelector(({ quoFlex }) => quoFlex.flowType);
  if (flowType === PREPAID_TO_FLEX) return null;
  return (
    <View style={editableBoxStyle}>
      <EditRow
        title={flexTexts.delivery}
        label={flexTexts.editDelivery}
        onPress={() => {
          rootNavigationService.navigate('QuoFlexDeliveryScreen');
          trackFlexClick('editDelivery');
        }}
      />
      <Text style={typography.body}>{`${address.addressLine}, ${address.county.name}, ${address.city ?? ''}`}</Text>
    </View>
  );
}

const Reminder = ({ isRed = false, children }: PropsWithChildren<{ isRed?: boolean }>) => (
  <View style={styles.reminder}>
    <Image source={Images.icInfoRed} tintColor={isRed ? Colors.qlRed : Colors.qlSteel} style={styles.icon} />
    <Text style={[typography.note, styles.text, isRed && styles.red]}>{children}</Text>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: Spacing.box, padding: Spacing.screen, paddingBottom: Spacing.page },
  texts: { gap: 8 },
  number: { ...surface, gap: 8 },
  payment: { ...surface, gap: Spacing.box },
  reminder: { flexDirection: 'row', gap: 10 },
  icon: { width: 20, height: 20 },
  text: { flex: 1 },
  red: { color: Colors.qlRed },
  consent: { marginTop: Spacing.box },
});
