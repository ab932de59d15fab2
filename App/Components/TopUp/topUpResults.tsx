import { useState } from 'react';
import { survey } from '../../Analytics/survey';
import { topUpOtherNumberTagging, topUpTagging } from '../../Analytics/topUpEvents';
import { appStrings } from '../../Localisation/appStrings';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentTexts';
import { CHECK_BEFORE_RETRY, topUpTexts } from '../../Localisation/topUpTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { creditKey } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { showTopUpContent } from '../../Store/topUpSheet';
import { PartlyBold } from '../Controls/PartlyBold';
import { Notice } from '../Notices/Notice';
import { openLink } from '../Web/openLink';
import type { SheetBodyProps } from './sheetBody';
import { TopUpResultView } from './TopUpResultView';
import type { TopUpForm } from './useTopUpForm';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

const texts = appStrings.TOP_UP;

const taggingOf = ({ isOtherNumber }: TopUpForm) => (isOtherNumber ? topUpOtherNumberTagging : topUpTagging);

/** What the operator asks is asked once. */
export function answerSurvey(answer?: 'Yes' | 'No') {
  if (!answer) return;
  if (answer === 'Yes') openLink(survey.address);
  survey.address = '';
}

/** Whether there was something to ask when the result was drawn. */
export const useSurvey = () => useState(() => survey.address !== '')[0];

interface PaidProps extends SheetBodyProps {
  amount: number | string | null;
  hasSurvey?: boolean;
}

const Paid = ({ amount, hasSurvey, form, dismiss }: PaidProps) => (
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
      taggingOf(form).onThankYouButtonClick();
    }}
  />
);

export const TopUpSuccess = (sheet: SheetBodyProps) => (
  <Paid {...sheet} amount={useTopUpSheetSelector(({ topUp }) => topUp.sentAmount)} hasSurvey={useSurvey()} />
);

export const VoucherSuccess = (sheet: SheetBodyProps) => (
  <Paid {...sheet} amount={useTopUpSheetSelector(({ topUp }) => topUp.scratchCardAmount)} />
);

/** The button leads back to this form, for another card. */
export const noFunds = (form: TopUpModalContent) => () => (
  <TopUpResultView
    type="failure"
    boldTitle={texts.insufficientFunds}
    textLineOne={texts.verifyAccountOrChangeCard}
    buttonText={texts.insertAnotherCoin}
    onButtonClick={() => showTopUpContent(form)}
  />
);

interface NotPaidProps extends Pick<SheetBodyProps, 'dismiss'> {
  onRetry: () => void;
}

/** Whoever may have paid is not told that they haven't, and looks at the account before paying again. */
const Unanswered = ({ text, retry, dismiss, onRetry }: NotPaidProps & { text: string; retry: string }) => (
  <Notice
    title={NO_RESPONSE_TITLE}
    text={text}
    action={{ text: texts.backToYourAccount, onPress: dismiss }}
    secondAction={{ text: retry, onPress: onRetry }}
  />
);

export const NotPaid = ({ dismiss, onRetry }: NotPaidProps) =>
  useTopUpSheetSelector(({ topUp }) => topUp.isOutcomeUnknown) ? (
    <Unanswered text={CHECK_BEFORE_RETRY.payment} retry={texts.retryPayment} {...{ dismiss, onRetry }} />
  ) : (
    <TopUpResultView
      type="failure"
      boldTitle={texts.anErrorOccurred}
      textLineOne={texts.technicalErrorPleaseRetryPayment}
      buttonText={texts.retryPayment}
      onButtonClick={onRetry}
    />
  );

export const TopUpFailure = ({ form, dismiss }: SheetBodyProps) => (
  <NotPaid
    dismiss={dismiss}
    onRetry={() => {
      showTopUpContent('topUp');
      taggingOf(form).onErrorButtonClick();
    }}
  />
);

export function VoucherFailure({ form, dismiss }: SheetBodyProps) {
  const fault = useTopUpSheetSelector(({ topUp }) => topUp.scratchCardErrorMessage) ?? undefined;
  const isOutcomeUnknown = useTopUpSheetSelector(({ topUp }) => topUp.isOutcomeUnknown);
  /** A code that counts as used may have been used by the try before. */
  const isPerhapsUsed = usePaymentStatus(creditKey(form.recipient)) === 'unanswered';
  const onRetry = () => {
    showTopUpContent('topUpScratchCard');
    taggingOf(form).onErrorButtonClick();
  };
  if (isOutcomeUnknown)
    return <Unanswered text={CHECK_BEFORE_RETRY.credit} retry={texts.retry} {...{ dismiss, onRetry }} />;
  return (
    <TopUpResultView
      type="failure"
      boldTitle={fault}
      textLineOne={isPerhapsUsed ? topUpTexts.codeUnknown : texts.pleaseRetryAgain}
      buttonText={texts.retry}
      onButtonClick={onRetry}
    />
  );
}
