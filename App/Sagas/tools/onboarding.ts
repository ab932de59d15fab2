import { race, take } from 'redux-saga/effects';
import { waitUnlessPaused } from '../../Platform/appState';
import { reportUnexpectedError } from '../../Services/http/request';
import { profileService } from '../../Services/profile';
import { type Announcement, isAccepted } from '../../Store/flow';
import { type BuyerForm, type FlowType, ProfileSelectors } from '../../Store/profile';
import { call, select } from './effects';

/** Waits while a matching request about the contract type is running. Digital sales uses the one that arrives last. */
export function* waitForOnboarding(shouldWaitFor: (announcement: Announcement) => boolean = () => true) {
  const isPending = (announcement: Announcement | null) =>
    announcement !== null && !announcement.isConfirmed && shouldWaitFor(announcement);
  while (isPending(yield* select(({ flow }) => flow.announced))) yield take('*');
}

/** Sends the buyer's data to digital sales. If a request for another contract type is running, waits for it first. */
export function* sendOnboarding(form: BuyerForm, stage: FlowType, isSilent?: boolean) {
  const body = profileService.getOnboardingBody(form, stage);
  yield* waitForOnboarding((announcement) => announcement.flowType !== body.flowType);
  yield* call(profileService.continueOnBoarding, form, stage, isSilent);
}

/** Maximum time to wait for a request about the contract type. */
const TIMEOUT_MS = 5000;

/**
 * Sends the contract type again, because the user may have chosen another one on another phone. If this fails, the
 * previous one still applies.
 */
function* resendOnboarding(form: BuyerForm, stage: FlowType) {
  try {
    yield* sendOnboarding(form, stage, true);
  } catch (error) {
    reportUnexpectedError(error);
  }
}

/**
 * Makes sure that digital sales knows the contract type. Call this before an order, and before loading anything whose
 * price depends on it.
 */
export function* syncContractType(isNewContract: boolean | null, isOrder = false) {
  const stage = isNewContract ? 'refreshACQ' : 'refresh';
  yield race([call(waitForOnboarding), call(waitUnlessPaused, TIMEOUT_MS)]);
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  const body = profileService.getOnboardingBody(buyer, stage);
  if (!(yield* select(({ flow }) => isAccepted(flow.announced, body)))) yield* sendOnboarding(buyer, stage);
  else if (isOrder) yield race([call(resendOnboarding, buyer, stage), call(waitUnlessPaused, TIMEOUT_MS)]);
}
