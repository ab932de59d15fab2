import { delay, race, take } from 'redux-saga/effects';
import { profileService } from '../../Services/profile';
import { reportUnexpectedError } from '../../Services/request';
import type { Announcement } from '../../Store/flow';
import { type BuyerForm, type FlowType, ProfileSelectors } from '../../Store/profile';
import { call, select } from './effects';

/** Waits until no such word about the buyer is on its way: digital sales believes the last one that arrives. */
export function* waitForOnboarding(shouldWaitFor: (announcement: Announcement) => boolean = () => true) {
  const isPending = (announcement: Announcement | null) =>
    announcement !== null && !announcement.isHeard && shouldWaitFor(announcement);
  while (isPending(yield* select(({ flow }) => flow.announced))) yield take('*');
}

/** Tells digital sales what the buyer has said at this stage. A word about another contract has to end first. */
export function* sendOnboarding(form: BuyerForm, stage: FlowType, isSilent?: boolean) {
  const { flowType } = profileService.getOnboardingBody(form, stage);
  yield* waitForOnboarding((announcement) => announcement.flowType !== flowType);
  yield* call(profileService.continueOnBoarding, form, stage, isSilent);
}

/** How long a word that is on its way is waited for. */
const TIMEOUT_MS = 5000;

/** The buyer may have said another contract since, on another phone. Where nobody hears it, the former word holds. */
function* resendOnboarding(form: BuyerForm, stage: FlowType) {
  try {
    yield* sendOnboarding(form, stage, true);
  } catch (error) {
    reportUnexpectedError(error);
  }
}

/** Before anything is asked for, or ordered, whose price depends on the contract: digital sales has to know it. */
export function* syncContractType(isNewContract: boolean | null, isOrder = false) {
  const stage = isNewContract ? 'refreshACQ' : 'refresh';
  yield race([call(waitForOnboarding), delay(TIMEOUT_MS)]);
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  const { flowType, msisdn } = profileService.getOnboardingBody(buyer, stage);
  const announcement = yield* select(({ flow }) => flow.announced);
  const isUpToDate = announcement?.isHeard && announcement.flowType === flowType && announcement.msisdn === msisdn;
  if (!isUpToDate) yield* sendOnboarding(buyer, stage);
  else if (isOrder) yield race([call(resendOnboarding, buyer, stage), delay(TIMEOUT_MS)]);
}
