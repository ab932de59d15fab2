import { useState } from 'react';
import { survey } from '../../Analytics/survey';
import { getTopUpTagging } from '../../Analytics/topUpEvents';
import { appStrings } from '../../Localisation/appStrings';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { CHECK_BEFORE_RETRY, topUpTexts } from '../../Localisation/topUpTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { creditKey } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { showTopUpContent } from '../../Store/topUpSheet';
import { PartlyBold } from '../Controls/PartlyBold';
import { Notice } from '../Notices/Notice';
import { openLink } from '../Web/openLink';
import { TopUpResultView } from './TopUpResultView';
import type { TopUpContentProps } from './topUpContentTypes';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

const texts = appStrings.TOP_UP;

/** Opens the survey if the user agrees. Either way, it isn't offered again. */
export function answerSurvey(answer?: 'Yes' | 'No') {
  if (!answer) return;
  if (answer === 'Yes') openLink(survey.address);
  survey.address = '';
}

/** Keeps its initial value, because answering the survey clears the address. */
export const useHasSurvey = () => useState(() => survey.address !== '')[0];

interface PaymentSuccessProps extends TopUpContentProps {
  amount: number | string | null;
  hasSurvey?: boolean;
}

const PaymentSuccess = ({ amount, hasSurvey, form, dismiss }: PaymentSuccessProps) => (
  <TopUpResultView
    type="success"
    boldTitle={texts.paymentDone}
    textLineOne={<PartlyBold parts={topUpTexts.done(amount, form.recipient)} />}
    textLineTwo={texts.yourCreditWillRefresh}
    buttonText={texts.backToYourAccount}
    showTnpsData={hasSurvey}
    tnpsMessage={texts.tnpsQuestion}
    onButtonClick={(answer) => {
      answerSurvey(answer);
      dismiss();
      getTopUpTagging(form.isOtherNumber).onThankYouButtonClick();
    }}
  />
);

export const TopUpSuccess = (sheet: TopUpContentProps) => (
  <PaymentSuccess
    {...sheet}
    amount={useTopUpSheetSelector(({ topUp }) => topUp.sentAmount)}
    hasSurvey={useHasSurvey()}
  />
);

export const VoucherSuccess = (sheet: TopUpContentProps) => (
  <PaymentSuccess {...sheet} amount={useTopUpSheetSelector(({ topUp }) => topUp.scratchCardAmount)} />
);

/** Creates a notice whose button returns to `form`, where the user can choose another card. */
export const createNoFundsNotice = (form: TopUpModalContent) => () => (
  <TopUpResultView
    type="error"
    boldTitle={texts.insufficientFunds}
    textLineOne={texts.verifyAccountOrChangeCard}
    buttonText={texts.insertAnotherCoin}
    onButtonClick={() => showTopUpContent(form)}
  />
);

interface PaymentFailureProps extends Pick<TopUpContentProps, 'dismiss'> {
  onRetry: () => void;
}

/** For payments that may have been made. Suggests checking the account before paying again. */
const UnknownOutcomeNotice = ({
  text,
  retryText,
  dismiss,
  onRetry,
}: PaymentFailureProps & { text: string; retryText: string }) => (
  <Notice
    title={NO_RESPONSE_TITLE}
    text={text}
    action={{ text: texts.backToYourAccount, onPress: dismiss }}
    secondAction={{ text: retryText, onPress: onRetry }}
  />
);

export const PaymentFailure = ({ dismiss, onRetry }: PaymentFailureProps) =>
  useTopUpSheetSelector(({ topUp }) => topUp.isOutcomeUnknown) ? (
    <UnknownOutcomeNotice text={CHECK_BEFORE_RETRY.payment} retryText={texts.retryPayment} {...{ dismiss, onRetry }} />
  ) : (
    <TopUpResultView
      type="error"
      boldTitle={texts.anErrorOccurred}
      textLineOne={texts.technicalErrorPleaseRetryPayment}
      buttonText={texts.retryPayment}
      onButtonClick={onRetry}
    />
  );

export const TopUpFailure = ({ form, dismiss }: TopUpContentProps) => (
  <PaymentFailure
    dismiss={dismiss}
    onRetry={() => {
      showTopUpContent('topUp');
      getTopUpTagging(form.isOtherNumber).onErrorButtonClick();
    }}
  />
);

export function VoucherFailure({ form, dismiss }: TopUpContentProps) {
  const errorMessage = useTopUpSheetSelector(({ topUp }) => topUp.scratchCardErrorMessage) ?? undefined;
  const isOutcomeUnknown = useTopUpSheetSelector(({ topUp }) => topUp.isOutcomeUnknown);
  /** The previous attempt got no response, so it may have used the code. */
  const mayBeUsed = usePaymentStatus(creditKey(form.recipient)) === 'unanswered';
  const onRetry = () => {
    showTopUpContent('topUpScratchCard');
    getTopUpTagging(form.isOtherNumber).onErrorButtonClick();
  };
  if (isOutcomeUnknown)
    return <UnknownOutcomeNotice text={CHECK_BEFORE_RETRY.credit} retryText={texts.retry} {...{ dismiss, onRetry }} />;
  return (
    <TopUpResultView
      type="error"
      boldTitle={errorMessage}
      textLineOne={mayBeUsed ? topUpTexts.codeUnknown : texts.pleaseRetryAgain}
      buttonText={texts.retry}
      onButtonClick={onRetry}
    />
  );
}
