import { all, put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { profileService } from '../Services/profile';
import { FlowActions } from '../Store/flow';
import { ProductDetailsActions } from '../Store/productDetails';
import { type FlowType, ProfileActions } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { sendOnboarding } from './tools/onboarding';
import { waitForUploads } from './upload';

/** Screens where the user may be when a form is rejected. The next screen opens without waiting for the response. */
const FORM_SCREENS = [
  'VettingScreen',
  'ProductDetailsScreen',
  'CollectShippingAddressScreen',
  'OrderSummaryScreen',
] as const;
const VETTINGS: FlowType[] = ['vetting', 'serviceOnlyVetting', 'phoneToServiceVetting'];

/**
 * After a successful vetting, opens the delivery form, or the phone with the plans for this user. Does nothing if the
 * user has moved on.
 */
function* resolveVettingFlow(stage: FlowType, isStillOnScreen: boolean) {
  if (stage === 'serviceOnlyVetting') {
    if (isStillOnScreen) rootNavigationService.navigate('CollectShippingAddressScreen');
    return;
  }
  const product = yield* select(({ productDetails }) => productDetails.product);
  const isAtProduct = rootNavigationService.getCurrentRoute()?.name === 'ProductDetailsScreen';
  if (!product || !(isStillOnScreen || isAtProduct)) return;

  beginPurchase('phone', stage === 'vetting');
  if (stage === 'phoneToServiceVetting') yield put(FlowActions.setAbleToBuyAfterVetting(true));
  // Keeps the selected colour and storage size. With only the phone's name, another version would be sold.
  yield put(ProductDetailsActions.getProductAttempt());
  rootNavigationService.navigate('ProductDetailsScreen');
  showAlert('success', 'vetting_completed', 'ProductDetailsScreen');
}

function* savePersonalInfo(action: ActionOf<typeof ProfileActions.savePersonalInfoAttempt>) {
  const { formData, flowType } = action;
  const isStillOnScreen = rememberScreen();
  try {
    // Before the order, the user must know whether a document is missing. Vettings come before the uploads.
    yield all([sendOnboarding(formData, flowType), !VETTINGS.includes(flowType) && waitForUploads()]);
  } catch (error) {
    yield put(ProfileActions.savePersonalInfoError(toApiError(error)));
    showAlert('danger', 'alert_error_message', ...FORM_SCREENS);
    return;
  }
  yield put(ProfileActions.savePersonalInfoSuccess(formData));
  if (VETTINGS.includes(flowType)) {
    yield put(FlowActions.setHasVetting({ cnp: true }));
    yield* resolveVettingFlow(flowType, isStillOnScreen());
  }
}

function* getUserProfile() {
  try {
    const profile = yield* call(profileService.getUserProfileLoggedIn);
    yield put(ProfileActions.getUserProfileSuccess(profile));
    const entered = yield* select((state) => state.profile.entered.personalInfo);
    yield put(FlowActions.setHasVetting({ cnp: entered?.cnp || profile.cnp }));
  } catch (error) {
    yield put(ProfileActions.getUserProfileError(toApiError(error)));
  }
}

export function watchProfileActions() {
  watchLatest(ProfileActions.savePersonalInfoAttempt, savePersonalInfo);
  watchLatest(ProfileActions.getUserProfileAttempt, getUserProfile);
}
