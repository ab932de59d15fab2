import { isNewFlexCustomer } from '../Customer/kinds';
import { NEW_FLEX, PORT_IN, PREPAID_TO_FLEX } from '../Store/quoFlex';
import { store } from '../Store/store';
import {
  flexExistingCustomerTagging as existing,
  flexPlanPageTagging,
  flexNewCustomerTagging as fresh,
} from './flexEvents';

/** Each control has a tracker for existing customers and one for new customers. */
const CONTROLS = {
  continueCart: [existing.onContinueCartButtonClick, fresh.onContinuePortInCartButtonClick],
  continueDelivery: [existing.onContinuePersonalDataButtonClick, fresh.onContinueDeliveryAddressButtonClick],
  editEmail: [existing.onModifyEmailAddressButtonClick, fresh.onModifyEmailAddressButtonClick],
  saveEmail: [undefined, fresh.onSaveModificationButtonClick],
  editDelivery: [existing.onModifyDeliveryAddressButtonClick, fresh.onModifyDeliveryAddressButtonClick],
  savedCard: [existing.onChooseSavedCardButtonClick, existing.onChooseSavedCardButtonClick],
  newCard: [existing.onChooseNewCardButtonClick, existing.onChooseNewCardButtonClick],
  terms: [existing.onTermsCheckButtonClick, fresh.onCheckTermsButtonClick],
  activate: [existing.onActivateFlexButtonClick, fresh.onActivateFlexButtonClick],
  retryAfterError: [existing.onTryAgainTechnicalErrorButtonClick, fresh.onTryAgainTechnicalErrorButtonClick],
  retryWithoutFunds: [existing.onTryAgainFundsErrorButtonClick, fresh.onTryAgainInsufficientFundsButtonClick],
} as const;

const CONFIRMATION_BUTTONS = {
  [NEW_FLEX]: [existing.onBackToAccountNewSimButtonClick, fresh.onBackToAccountNewSimButtonClick],
  [PREPAID_TO_FLEX]: [existing.onBackToAccountSameSimButtonClick, undefined],
  [PORT_IN]: [undefined, fresh.onBackToAccountPortInButtonClick],
} as const;

const getCustomerIndex = () => {
  const { user } = store.getState().auth;
  return user && isNewFlexCustomer(user) ? 1 : 0;
};

type FlexControl = keyof typeof CONTROLS;

export function trackFlexClick(control: FlexControl) {
  const { selectedFlexOffer, flowType } = store.getState().quoFlex;
  CONTROLS[control][getCustomerIndex()]?.(selectedFlexOffer, flowType);
}

/** Creates a tracker for taps on a plan's card. It keeps reporting the plan and customer for which it was created. */
export function createPlanCardTracker(screen: 'productScreen' | 'cartScreen' | 'summaryScreen') {
  const { selectedFlexOffer, flowType } = store.getState().quoFlex;
  const { onExpandCartFlexOffer } = [existing, fresh][getCustomerIndex()];
  return () =>
    screen === 'productScreen'
      ? flexPlanPageTagging.onExpandFlexOffer(selectedFlexOffer)
      : onExpandCartFlexOffer(selectedFlexOffer, flowType);
}

export function trackFlexEndClick() {
  const { selectedFlexOffer, flowType, orderId } = store.getState().quoFlex;
  CONFIRMATION_BUTTONS[flowType][getCustomerIndex()]?.(selectedFlexOffer, flowType, orderId);
}
