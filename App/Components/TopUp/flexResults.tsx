import { appStrings } from '../../Localisation/appStrings';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { topUpService } from '../../Services/topUp';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { showTopUpContent } from '../../Store/topUpSheet';
import { TopUpResultView } from './TopUpResultView';
import type { TopUpContentProps } from './topUpContentTypes';
import { PaymentFailure } from './topUpResults';

const { FLEX: texts, TOP_UP } = appStrings;

export const FlexPaymentSuccess = ({ dismiss }: TopUpContentProps) => (
  <TopUpResultView
    type="success"
    boldTitle={TOP_UP.paymentDone}
    textLineOne={TOP_UP.donePaymentOfferWillActivate}
    buttonText={TOP_UP.backToYourAccount}
    onButtonClick={dismiss}
  />
);

export const FlexPaymentFailure = ({ dismiss }: TopUpContentProps) => (
  <PaymentFailure dismiss={dismiss} onRetry={() => showTopUpContent('quoFlexManualPayment')} />
);

/** Advance credit must be paid back before a number can move to Flex. */
export const FlexHasDebt = ({ form }: TopUpContentProps) => (
  <TopUpResultView
    type="warning"
    boldTitle={topUpTexts.youChose(form.recipient)}
    textLineOne={texts.beforeActivateFlex}
    textLineTwo={texts.afterRechargeContinue}
    buttonText={texts.returnCredit}
    onButtonClick={() => {
      store.dispatch(QuoFlexActions.setFlexProps('showFlexJourneyDebtPaymentSuccess', true));
      showTopUpContent(topUpService.renderTopUpModalContent());
    }}
  />
);

export const DebtPaymentSuccess = ({ dismiss }: TopUpContentProps) => (
  <TopUpResultView
    type="success"
    boldTitle={texts.returnedCredit}
    textLineOne={texts.returnedCreditSuccess}
    buttonText={texts.continue}
    onButtonClick={dismiss}
  />
);
