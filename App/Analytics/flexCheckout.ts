import { isNewFlexCustomer } from '../Customer/kinds';
import { NEW_FLEX, PORT_IN, PREPAID_TO_FLEX } from '../Store/quoFlex';
import { store } from '../Store/store';
import {
  flexExistingCustomerTagging as existing,
  flexPlanPageTagging,
  flexNewCustomerTagging as fresh,
} from './flexEvents';

/** What is told of a press on the way from cart to order, of an existing customer and of a new one. */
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

/** The button under an order's confirmation. */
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

/** What each press on a plan's card tells: of the plan, the way and the customer that it was first drawn for. */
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
  if (flowType) CONFIRMATION_BUTTONS[flowType][getCustomerIndex()]?.(selectedFlexOffer, flowType, orderId);
}
