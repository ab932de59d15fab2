import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { tellFlexPress } from '../../Analytics/flexCheckout';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormInput } from '../../Components/Forms/FormInput';
import { PlaceFields } from '../../Components/Forms/PlaceFields';
import { useAddressForm } from '../../Components/Forms/useAddressForm';
import type { AppUser } from '../../Customer/appUser';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { PORT_IN, QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Spacing, surface, typography } from '../../Theme/AppTheme';
import { OrderStep } from './OrderStep';
import { STEPPER_CONFIG } from './steps';
import { FLEX_FORM } from './validation';

const ADDRESS = ['addressLine', 'county', 'city'] as const;
const FIELDS = ['firstName', 'lastName', ...ADDRESS, 'shippingMsisdn'] as const;

/** As it is dialled. */
const ownNumber = ({ legacyRole, webUser }: AppUser) =>
  (legacyRole?.qlPhoneNumber ?? webUser.phone_number)?.replace(/^4/, '');

/** The delivery of the last time, else the home address; the SIM is for whoever the personal data name. */
function knownDelivery({ shippingAddress, personData }: RootState['quoFlex'], user: AppUser | null) {
  const { firstName, lastName, ...place } = shippingAddress?.addressLine ? shippingAddress : personData;
  const names = personData.firstName ? personData : { firstName, lastName };
  return {
    firstName: names.firstName ?? '',
    lastName: names.lastName ?? '',
    addressLine: place.addressLine,
    county: place.county,
    city: place.city ?? '',
    shippingMsisdn: ('shippingMsisdn' in place && place.shippingMsisdn) || (user && ownNumber(user)) || '',
  };
}

const readKnown = () => knownDelivery(store.getState().quoFlex, store.getState().auth.user);

function useDeliveryForm() {
  const [draft] = useState(() => store.getState().quoFlex.deliveryDraft);
  const [known] = useState(readKnown);
  const form = useAddressForm({ ...known, ...draft?.values }, FIELDS, { ...FLEX_FORM, typedBefore: draft?.typed });
  const left = useRef(form);
  left.current = form;
  useEffect(
    () => () => {
      const { values, typed } = left.current;
      store.dispatch(QuoFlexActions.setFlexProps('deliveryDraft', typed.length > 0 ? { values, typed } : null));
    },
    [],
  );
  const shippingAddress = useStoreState(({ quoFlex }) => quoFlex.shippingAddress);
  const personData = useStoreState(({ quoFlex }) => quoFlex.personData);
  const { typed, fill } = form;
  /** An address of which a part was typed is the customer's own, all of it. */
  const isOwn = (field: string) =>
    typed.includes(field) || (ADDRESS.some((part) => part === field) && ADDRESS.some((part) => typed.includes(part)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the store learns something
  useEffect(() => {
    fill(Object.fromEntries(Object.entries(readKnown()).filter(([field]) => !isOwn(field))));
  }, [shippingAddress, personData]);
  return form;
}

export const QuoFlexDeliveryScreen = withPageTracker(function QuoFlexDeliveryScreen() {
  const [steps] = useState(() =>
    store.getState().quoFlex.flowType === PORT_IN
      ? STEPPER_CONFIG.DELIVERY_SCREEN
      : STEPPER_CONFIG.DELIVERY_SCREEN_SIMPLE,
  );
  useEffect(() => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    flexFacebookAppEvents.onFlexDeliveryAddressEventFB(selectedFlexOffer);
    flexFirebaseCommerceEvents.onFlexDeliveryAddressEventFirebase(selectedFlexOffer);
  }, []);

  const form = useDeliveryForm();
  const { values, input } = form;
  const goOn = () => {
    if (form.validate()) {
      store.dispatch(QuoFlexActions.setFlexProps('shippingAddress', values));
      rootNavigationService.navigate('QuoFlexSummaryScreen');
    }
    tellFlexPress('continueDelivery');
  };

  return (
    <OrderStep steps={steps}>
      <View style={styles.content}>
        <View style={styles.words}>
          <Text accessibilityRole="header" style={typography.title}>
            {flexTexts.deliveryTitle}
          </Text>
          <Text style={typography.body}>{flexTexts.deliveryText}</Text>
        </View>
        <View style={styles.form}>
          <FormInput {...input('firstName')} label={flexTexts.firstName} maxLength={50} />
          <FormInput {...input('lastName')} label={flexTexts.lastName} maxLength={50} />
          <FormInput {...input('addressLine')} label={flexTexts.deliveryAddress} maxLength={200} />
          <PlaceFields form={form} county={flexTexts.county} city={flexTexts.city} />
          <FormInput
            {...input('shippingMsisdn')}
            label={flexTexts.contactNumber}
            maxLength={10}
            keyboardType="numeric"
          />
        </View>
        <ActionButton localized screen="FLEX" textKey="continue" disabled={form.isRefused} onPress={goOn} />
      </View>
    </OrderStep>
  );
}, 'QuoFlexDeliveryScreen');

const styles = StyleSheet.create({
  content: { padding: Spacing.screen, paddingBottom: Spacing.page },
  words: { gap: 8, marginBottom: Spacing.box },
  form: { ...surface, paddingTop: 0 }, // each field keeps its distance from the one above
});
