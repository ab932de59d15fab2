import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { flexPlanPageTagging } from '../../Analytics/flexEvents';
import { flexImages } from '../../Components/Flex/flexImages';
import { PickerField } from '../../Components/Forms/PickerField';
import { type AppUser, getContactNumber, getPhoneNumber, isTrue } from '../../Customer/appUser';
import { hasPrepaidRole, isQuoFlexUserCheck } from '../../Customer/kinds';
import { convertMsisdn } from '../../Customer/msisdn';
import { appStrings } from '../../Localisation/appStrings';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector, useIsPrimeReady } from '../../Store/hooks';
import { IdentityActions } from '../../Store/identity';
import { OfferInAdvanceActions } from '../../Store/offerInAdvance';
import { INITIAL_STATE, PORT_IN, PREPAID_TO_FLEX, QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';
import { addPlanToCart, NumberOption } from './NumberOption';

const texts = appStrings.FLEX;

const hasOperatorNumber = ({ webUser, legacyRole }: AppUser) =>
  Boolean(webUser.contact_id) || isTrue(legacyRole?.qlEBUMigrated);

/** Customers can only select prepaid numbers here, whatever their role is. All others bring their number. */
const getFlowType = (user: AppUser) => (user.webUser.contact_id || hasPrepaidRole(user) ? PREPAID_TO_FLEX : PORT_IN);

function orderWithOwnNumber(user: AppUser) {
  const { selectedFlexOffer } = store.getState().quoFlex;
  const flowType = getFlowType(user);
  if (flowType === PREPAID_TO_FLEX) {
    const data = { skuId: selectedFlexOffer?.defaultSku?.id, flowType };
    store.dispatch(QuoFlexActions.setFlexProps('flowType', flowType));
    // Credit received in advance must be paid back first. If there is none, the saga adds the plan to the cart.
    store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt({ type: 'QuoFlex', data }));
    store.dispatch(QuoFlexActions.setFlexProps('loading', true));
  } else addPlanToCart(flowType);
  const { onKeepNumberButtonClick, onPortInButtonClick } = flexPlanPageTagging;
  (hasOperatorNumber(user) ? onKeepNumberButtonClick : onPortInButtonClick)(selectedFlexOffer, flowType);
  flexFirebaseCommerceEvents.onFlexContinueToCartEventFirebase(selectedFlexOffer);
  flexFacebookAppEvents.onFlexContinueToCartEventFB(selectedFlexOffer);
}

/**
 * Returns the selected number only while the session acts for it. Selecting it may have failed, or the user may have
 * selected another line since.
 */
function selectChosenNumber({ quoFlex, auth }: RootState) {
  const number = quoFlex.selectedSubscriber?.subscriber?.serialNumber;
  return number && convertMsisdn(number) === convertMsisdn(getPhoneNumber(auth.user)) ? number : undefined;
}

/** Loads the profile of the selected number, because its first month isn't free if it had a Flex plan before. */
function useLoadFlexProfile(selectedNumber?: string) {
  const isReady = useIsPrimeReady();
  const isProfileMissing = useAppSelector(({ quoFlex }) => quoFlex.personData === INITIAL_STATE.personData);
  useEffect(() => {
    if (selectedNumber && isReady && isProfileMissing) store.dispatch(QuoFlexActions.getFlexProfileAttempt());
  }, [selectedNumber, isReady, isProfileMissing]);
}

/** Offers the plan for the user's current number, from this or another operator. */
export function KeepNumberOption() {
  const user = useAppSelector(({ auth }) => auth.user);
  const isSelected = useAppSelector(({ auth }) => auth.isIdentitySelected);
  const selectedNumber = useAppSelector(selectChosenNumber);
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);
  useLoadFlexProfile(selectedNumber);
  if (!user) return null;
  const { webUser, legacyRole } = user;
  const isCustomer = Boolean(webUser.contact_id);
  if (isCustomer && isQuoFlexUserCheck(legacyRole)) return null;
  const isOperatorNumber = hasOperatorNumber(user);
  return (
    <NumberOption
      image={isOperatorNumber ? flexImages.keepNumber : flexImages.portIn}
      title={isOperatorNumber ? texts.keepNumber : texts.portNumber}
      text={isOperatorNumber ? texts.keepNumberDesc : texts.portNumberDesc}
      disabled={isLoading || (isCustomer && !(selectedNumber && isSelected))}
      isBusy={isLoading}
      onPress={() => orderWithOwnNumber(user)}
    >
      {isCustomer ? (
        <View style={styles.choice}>
          <PickerField
            label={flexTexts.chooseNumber}
            value={selectedNumber}
            onPress={() => store.dispatch(IdentityActions.showSelector())}
          />
        </View>
      ) : (
        <View style={styles.number}>
          <Text style={typography.subheading}>{getContactNumber(user)?.replace(/^4./, '')}</Text>
        </View>
      )}
    </NumberOption>
  );
}

const styles = StyleSheet.create({
  choice: { alignSelf: 'stretch', marginTop: -8 }, // the field has its own top margin
  number: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 56,
    marginTop: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.qlSlightGrey,
  },
});
