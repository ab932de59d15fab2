import { type Announcement, FlowActions } from '../Store/flow';
import { type Address, type BuyerForm, buyerProfile, type FlowType } from '../Store/profile';
import { isForNewContract, selectCartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import { anything } from '../Store/schema';
import { store } from '../Store/store';
import { payload, request } from './request';

export const ProfileEndpoints = {
  continueOnBoarding: '/oidc/api/user/continueOnboarding',
  refreshUserProfileLoggedIn: '/user/api/profile/digital',
};

export const sentAddress = ({ addressLine, county, city }: Partial<Address>) => ({
  ...({ addressLine, county: { code: county?.code }, city } satisfies Record<keyof Address, unknown>),
  country: 'RO',
});
export const atHome = (address: object) => ({ customerAddress: address, birthplace: address });

/** What the back end is told of the buyer at each stage of a purchase. A field without a value isn't sent. */
function onboardingBody(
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
    shippingAddress: sentAddress(form),
    ...(customerAddress.addressLine && atHome(sentAddress(customerAddress))),
  };
  const vetting = { ...name, vetting: true, ...atHome(sentAddress(form)), ...(cnp && { cnp, idSeries, idNumber }) };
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

type Told = { flowType?: string; msisdn?: string; [field: string]: unknown };

/** Notes in `flow.announced` what digital sales has heard. A repetition that fails leaves the note as it was. */
export async function onboard(data: Told, isSilent = false) {
  const announced = { flowType: data.flowType, msisdn: data.msisdn, isHeard: false };
  const former = store.getState().flow.announced;
  const isRepeated = former?.isHeard && former.flowType === announced.flowType && former.msisdn === announced.msisdn;
  if (data.flowType) store.dispatch(FlowActions.setAnnounced(announced));
  const end = (outcome: Announcement | null) => {
    if (store.getState().flow.announced === announced) store.dispatch(FlowActions.setAnnounced(outcome));
  };
  const call = { method: 'post', url: ProfileEndpoints.continueOnBoarding, data, isSilent };
  try {
    const answer = await request('primeClient', call, payload(anything));
    end({ ...announced, isHeard: true });
    return answer;
  } catch (error) {
    end(isRepeated ? former : null);
    throw error;
  }
}

export const profileService = {
  getUserProfileLoggedIn: () =>
    request('primeClient', { url: ProfileEndpoints.refreshUserProfileLoggedIn }, payload(buyerProfile)),
  wordOf(formData: BuyerForm, flowType: FlowType) {
    const state = store.getState();
    const { productDetails, cart } = state;
    const isNewContract =
      flowType === 'phoneToServiceVetting' // the buyer still chooses
        ? Boolean(productDetails.isRequestingNewContractNumber || cart.isMifiFlow)
        : isForNewContract(selectCartPurchase(state));
    return onboardingBody(formData, flowType, isNewContract, state);
  },
  continueOnBoarding: (formData: BuyerForm, flowType: FlowType, isSilent = false) =>
    onboard(profileService.wordOf(formData, flowType), isSilent),
  /** Records, or takes back, that the buyer of a router is a customer of the ORB cable service. */
  continueOnBoardingMifiForORB: (
    orbClientCode: string | null,
    orbFirstName: string | null,
    orbLastName: string | null,
    clearMifiOrbData: boolean,
  ) => onboard({ orbClientCode, orbFirstName, orbLastName, clearMifiOrbData }),
};
