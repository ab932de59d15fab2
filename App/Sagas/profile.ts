import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { profileService } from '../Services/profile';
import { failureOf } from '../Services/request';
import { FlowActions } from '../Store/flow';
import { ProductDetailsActions } from '../Store/productDetails';
import { type FlowType, ProfileActions } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import type { ActionOf } from '../Store/slice';
import { tell } from './tools/announce';
import { banner } from './tools/banner';
import { call, latest, select, until } from './tools/effects';
import { fromHere } from './tools/here';

/** Where the buyer may be when a form is refused: it is sent on the way from a screen to the next. */
const SENT_FROM = [
  'VettingScreen',
  'ProductDetailsScreen',
  'CollectShippingAddressScreen',
  'OrderSummaryScreen',
] as const;
const VETTINGS: FlowType[] = ['vetting', 'serviceOnlyVetting', 'phoneToServiceVetting'];

/**
 * After the buyer's data: on to the delivery, or back to the phone, whose plans are now theirs. An answer brings nobody
 * back who has gone elsewhere meanwhile.
 */
function* resolveVettingFlow(stage: FlowType, isHere: boolean) {
  if (stage === 'serviceOnlyVetting') {
    if (isHere) rootNavigationService.navigate('CollectShippingAddressScreen');
    return;
  }
  const product = yield* select(({ productDetails }) => productDetails.product);
  const isAtProduct = rootNavigationService.getCurrentRoute()?.name === 'ProductDetailsScreen';
  if (!product || !(isHere || isAtProduct)) return;

  beginPurchase('phone', stage === 'vetting');
  if (stage === 'phoneToServiceVetting') yield put(FlowActions.setAbleToBuyAfterVetting(true));
  // In the colour and with the memory that the buyer had chosen: by its name alone another one would be sold.
  yield put(ProductDetailsActions.getProductAttempt());
  rootNavigationService.navigate('ProductDetailsScreen');
  yield banner('success', 'vetting_completed', 'ProductDetailsScreen');
}

function* savePersonalInfo(action: ActionOf<typeof ProfileActions.savePersonalInfoAttempt>) {
  const { formData, flowType } = action;
  const isHere = fromHere();
  try {
    yield* tell(formData, flowType);
  } catch (error) {
    yield put(ProfileActions.savePersonalInfoError(failureOf(error)));
    yield banner('danger', 'alert_error_message', ...SENT_FROM);
    return;
  }
  yield put(ProfileActions.savePersonalInfoSuccess(formData));
  if (VETTINGS.includes(flowType)) {
    yield put(FlowActions.setHasVetting({ cnp: true }));
    yield* resolveVettingFlow(flowType, isHere());
  }
}

function* getUserProfile() {
  try {
    const profile = yield* call(profileService.getUserProfileLoggedIn);
    yield put(ProfileActions.getUserProfileSuccess(profile));
    yield put(FlowActions.setHasVetting(profile));
  } catch (error) {
    yield put(ProfileActions.getUserProfileError(failureOf(error)));
  }
}

export function* watchProfileActions() {
  yield latest(ProfileActions.savePersonalInfoAttempt, savePersonalInfo);
  // What the buyer has typed and confirmed meanwhile is newer.
  yield latest(
    ProfileActions.getUserProfileAttempt,
    until(ProfileActions.saveShippingAddressInfo.type, getUserProfile),
  );
}
