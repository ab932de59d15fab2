import { take } from 'redux-saga/effects';
import { profileService } from '../../Services/profile';
import { type BuyerForm, type FlowType, ProfileSelectors } from '../../Store/profile';
import { call, select } from './effects';

/** Digital sales goes by the last word that it hears: one follows the other, also where nobody waits for the first. */
export function* quiet() {
  while ((yield* select(({ flow }) => flow.announced))?.isHeard === false) yield take('*');
}

/** Tells digital sales what the buyer has said at this stage, and for which contract. */
export function* tell(form: BuyerForm, stage: FlowType, isUnasked?: boolean) {
  yield* quiet();
  yield* call(profileService.continueOnBoarding, form, stage, isUnasked);
}

/** Before anything is asked for, or ordered, whose price depends on the contract: says it again unless it was heard. */
export function* announce(isNewContract: boolean | null) {
  yield* quiet();
  const { flow, profile } = yield* select((state) => state);
  const { announced, appFlow } = flow;
  const flowType = isNewContract ? 'ACQ' : (appFlow ?? 'RET');
  if (announced?.flowType === flowType && announced.msisdn === profile.personalInfo.msisdn) return;
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  yield* call(profileService.continueOnBoarding, buyer, isNewContract ? 'refreshACQ' : 'refresh');
}
