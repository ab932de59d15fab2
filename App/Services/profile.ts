import { type Announcement, FlowActions, isAccepted } from '../Store/flow';
import { type Address, type BuyerForm, buyerProfile, type FlowType } from '../Store/profile';
import { isForNewContract, selectCartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import { store } from '../Store/store';
import { anything } from '../Store/tools/schema';
import { payload, request } from './http/request';

export const ProfileEndpoints = {
  continueOnBoarding: '/oidc/api/user/continueOnboarding',
  refreshUserProfileLoggedIn: '/user/api/profile/digital',
};

export const toAddressBody = ({ addressLine, county, city }: Partial<Address>) => ({
  ...({ addressLine, county: { code: county?.code }, city } satisfies Record<keyof Address, unknown>),
  country: 'RO',
});
export const toHomeAndBirthplace = (address: object) => ({ customerAddress: address, birthplace: address });

/**
 * Returns the buyer's data that digital sales needs at this stage of a purchase. Fields without a value aren't sent.
 */
function createOnboardingBody(
  form: BuyerForm,
  stage: FlowType,
  isNewContract: boolean,
  { flow, profile }: Pick<RootState, 'flow' | 'profile'>,
) {
  const { msisdn, customerAddress } = profile.personalInfo;
  const journey = flow.appFlow ?? undefined;
  const { cnp, idSeries, idNumber, invoice1, invoice2, invoice3, mnpPrepaid } = form;

  const name = { firstname: form.firstName, lastname: form.lastName };
  const delivery = {
    ...name,
    shippingAddress: toAddressBody(form),
    ...(customerAddress.addressLine && toHomeAndBirthplace(toAddressBody(customerAddress))),
  };
  const vetting = {
    ...name,
    vetting: true,
    ...toHomeAndBirthplace(toAddressBody(form)),
    ...(cnp && { cnp, idSeries, idNumber }),
  };
  const bills = journey === 'MNP' && invoice1 && invoice2 && invoice3 ? { invoice1, invoice2, invoice3 } : undefined;

  const stages: Record<FlowType, { flowType?: string }> = {
    refresh: { flowType: journey ?? 'RET', ...bills },
    RET: { flowType: journey ?? 'RET', ...delivery, ...bills },
    refreshACQ: { flowType: 'ACQ' },
    vetting: { flowType: 'ACQ', ...vetting },
    serviceOnlyVetting: { flowType: isNewContract ? 'ACQ' : journey, ...vetting },
    phoneToServiceVetting: { flowType: isNewContract ? 'ACQ' : journey, ...vetting },
    shipping: { flowType: isNewContract ? 'ACQ' : journey, ...delivery },
  };
  return { msisdn, ...stages[stage], ...(stage !== 'shipping' && { mnpPrepaid: mnpPrepaid ?? undefined }) };
}

type OnboardingBody = { flowType?: string; msisdn?: string; [field: string]: unknown };

/**
 * Sends the buyer's data, and stores in `flow.announced` which contract type digital sales has accepted. If sending the
 * same type again fails, it stays accepted.
 */
export async function postOnboarding(data: OnboardingBody, isSilent = false) {
  const announced = { flowType: data.flowType, msisdn: data.msisdn, isConfirmed: false };
  const previous = store.getState().flow.announced;
  const isRepeated = isAccepted(previous, announced);
  if (data.flowType) store.dispatch(FlowActions.setAnnounced(announced));
  const saveOutcome = (outcome: Announcement | null) => {
    if (store.getState().flow.announced === announced) store.dispatch(FlowActions.setAnnounced(outcome));
  };
  const call = { method: 'post', url: ProfileEndpoints.continueOnBoarding, data, isSilent };
  try {
    const response = await request('primeClient', call, payload(anything));
    saveOutcome({ ...announced, isConfirmed: true });
    return response;
  } catch (error) {
    saveOutcome(isRepeated ? previous : null);
    throw error;
  }
}

export const profileService = {
  getUserProfileLoggedIn: () =>
    request('primeClient', { url: ProfileEndpoints.refreshUserProfileLoggedIn }, payload(buyerProfile)),
  getOnboardingBody(formData: BuyerForm, flowType: FlowType) {
    const state = store.getState();
    const { productDetails, cart } = state;
    const isNewContract =
      flowType === 'phoneToServiceVetting' // the purchase isn't in the cart yet
        ? Boolean(productDetails.isRequestingNewContractNumber || cart.isMifiFlow)
        : isForNewContract(selectCartPurchase(state));
    return createOnboardingBody(formData, flowType, isNewContract, state);
  },
  continueOnBoarding: (formData: BuyerForm, flowType: FlowType, isSilent = false) =>
    postOnboarding(profileService.getOnboardingBody(formData, flowType), isSilent),
  /** Stores whether the buyer of a router is an ORB customer. */
  continueOnBoardingMifiForORB: (
    orbClientCode: string | null,
    orbFirstName: string | null,
    orbLastName: string | null,
    clearMifiOrbData: boolean,
  ) => postOnboarding({ orbClientCode, orbFirstName, orbLastName, clearMifiOrbData }),
};
