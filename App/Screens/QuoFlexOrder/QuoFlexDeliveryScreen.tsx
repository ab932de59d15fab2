import { useEffect, useState } from 'react';
import { trackFlexClick } from '../../Analytics/flexCheckout';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { withPageTracker } from '../../Analytics/pageTracker';
import { CountyAndCityFields } from '../../Components/Forms/CountyAndCityFields';
import { FormInput } from '../../Components/Forms/FormInput';
import { useOrderForm } from '../../Components/Forms/useOrderForm';
import { getContactNumber } from '../../Customer/appUser';
import { PHONE_LENGTH, toNationalNumber } from '../../Customer/msisdn';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { type FlexDelivery, PORT_IN, QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { FormStepLayout } from './FormStepLayout';
import { STEPPER_CONFIG } from './steps';
import { FLEX_FORM } from './validation';

const FIELDS = ['firstName', 'lastName', 'addressLine', 'county', 'city', 'shippingMsisdn'] as const;

/**
 * The address is the previous delivery address, or otherwise the home address. The recipient is the person in the
 * personal data, if it contains a name.
 */
function getSavedDelivery({ quoFlex: { shippingAddress, personData }, auth }: RootState): FlexDelivery {
  const { firstName, lastName, ...address } = shippingAddress?.addressLine ? shippingAddress : personData;
  const recipient = personData.firstName ? personData : { firstName, lastName };
  return {
    firstName: recipient.firstName ?? '',
    lastName: recipient.lastName ?? '',
    addressLine: address.addressLine,
    county: address.county,
    city: address.city ?? '',
    shippingMsisdn:
      ('shippingMsisdn' in address && address.shippingMsisdn) || toNationalNumber(getContactNumber(auth.user)),
  };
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

  const form = useOrderForm('flexDelivery', getSavedDelivery, FIELDS, FLEX_FORM);
  const { getInputProps } = form;
  const handleContinue = () => {
    const data = form.validate();
    if (data) {
      store.dispatch(QuoFlexActions.setFlexProps('shippingAddress', data));
      rootNavigationService.navigate('QuoFlexSummaryScreen');
    }
    trackFlexClick('continueDelivery');
  };

  return (
    <FormStepLayout
      steps={steps}
      title={flexTexts.deliveryTitle}
      text={flexTexts.deliveryText}
      hasErrors={form.hasErrors}
      onContinue={handleContinue}
    >
      <FormInput {...getInputProps('firstName')} label={flexTexts.firstName} maxLength={50} />
      <FormInput {...getInputProps('lastName')} label={flexTexts.lastName} maxLength={50} />
      <FormInput {...getInputProps('addressLine')} label={flexTexts.deliveryAddress} maxLength={200} />
      <CountyAndCityFields form={form} countyLabel={flexTexts.county} cityLabel={flexTexts.city} />
      <FormInput
        {...getInputProps('shippingMsisdn')}
        label={flexTexts.contactNumber}
        maxLength={PHONE_LENGTH}
        keyboardType="numeric"
      />
    </FormStepLayout>
  );
}, 'QuoFlexDeliveryScreen');
