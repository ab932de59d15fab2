import { offerTopUpTagging as tagging } from '../../Analytics/topUpEvents';
import { appStrings } from '../../Localisation/appStrings';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { CHECK_BEFORE_RETRY, topUpTexts } from '../../Localisation/topUpTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { topUpService } from '../../Services/topUp';
import { FlowActions } from '../../Store/flow';
import { store } from '../../Store/store';
import { getMissingCredit, isCreditPending } from '../../Store/topUp';
import { showTopUpContent } from '../../Store/topUpSheet';
import { TopUpResultView } from './TopUpResultView';
import type { TopUpContentProps } from './topUpContentTypes';
import { answerSurvey, useHasSurvey } from './topUpResults';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

const texts = appStrings.TOP_UP_OPTION;

function dismissToTopUpDashboard(dismiss: () => void) {
  dismiss();
  rootNavigationService.navigate('TopUpDashboardScreen');
}

export function OfferActivated({ dismiss }: TopUpContentProps) {
  const name = useTopUpSheetSelector(({ topUp }) => topUp.selectedOffer?.offerName ?? '');
  return (
    <TopUpResultView
      type="success"
      boldTitle={texts.activationSuccess}
      textLineOne={`${texts.activateWithSuccess} ${name}.\n${texts.benefitsTiming}`}
      buttonText={texts.goBack}
      showTnpsData={useHasSurvey()}
      tnpsMessage={appStrings.TOP_UP.tnpsQuestion}
      onButtonClick={(response) => {
        answerSurvey(response);
        tagging.onThankYouButtonClick();
        dismissToTopUpDashboard(dismiss);
      }}
    />
  );
}

export function OfferNotActivated({ dismiss }: TopUpContentProps) {
  const isOutcomeUnknown = useTopUpSheetSelector(({ topUp }) => topUp.isOutcomeUnknown);
  const isFromCredit = useTopUpSheetSelector(({ topUp }) => topUp.activateOfferWithExistentCredit);
  const isLate = useTopUpSheetSelector(({ topUp }) => isCreditPending(topUp));
  const [title, text] = isOutcomeUnknown
    ? [NO_RESPONSE_TITLE, CHECK_BEFORE_RETRY[isFromCredit ? 'option' : 'optionByCard']]
    : isLate
      ? [topUpTexts.creditIsLate, topUpTexts.optionWaits]
      : [texts.errorMessage, texts.pleaseRetry];
  return (
    <TopUpResultView
      type="error"
      boldTitle={title}
      textLineOne={text}
      buttonText={texts.goBack}
      onButtonClick={() => {
        tagging.onErrorButtonClick();
        dismissToTopUpDashboard(dismiss);
      }}
    />
  );
}

/** Opens the top-up form with the missing amount. If the credit has arrived in the meantime, opens the offer again. */
function topUpMissingCredit() {
  const missing = getMissingCredit(store.getState().topUp);
  tagging.onErrorButtonClick();
  if (missing === 0) showTopUpContent('activatePrepaidOffer', { kind: 'option', isFromCredit: true });
  else showTopUpContent(topUpService.renderTopUpModalContent(), { kind: 'missing credit', amount: missing.toFixed(2) });
}

export const NotEnoughCredit = () => (
  <TopUpResultView
    type="warning"
    boldTitle={texts.insufficientCredit}
    textLineOne={texts.insufficientFundsFirstText}
    textLineTwo={texts.insufficientFundsSecondText}
    buttonText={texts.insufficientFundsButton}
    onButtonClick={topUpMissingCredit}
  />
);

/** Advance credit must be paid back before the user can buy an offer. */
export const OfferHasDebt = ({ dismiss }: TopUpContentProps) => (
  <TopUpResultView
    type="warning"
    boldTitle={texts.userHasDebtTitle}
    textLineOne={texts.userHasDebtFirstText}
    textLineTwo={texts.userHasDebtSecondText}
    buttonText={texts.userHasDebtButton}
    onButtonClick={() => {
      dismiss();
      store.dispatch(FlowActions.handlePrimeEntryPoints('OfferInAdvanceDetailsScreen'));
    }}
  />
);
