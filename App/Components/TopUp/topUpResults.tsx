import { useState } from 'react';
import { survey } from '../../Analytics/survey';
import { topUpOtherNumberTagging, topUpTagging } from '../../Analytics/topUpEvents';
import { appStrings } from '../../Localisation/appStrings';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { useStanding } from '../../Store/hooks';
import { creditOf } from '../../Store/topUp';
import { openBody } from '../../Store/topUpSheet';
import { PartlyBold } from '../Controls/PartlyBold';
import { openLink } from '../Web/openLink';
import type { SheetBodyProps } from './sheetBody';
import { TopUpResultView } from './TopUpResultView';
import { useOpenState } from './useOpenState';
import type { TopUpForm } from './useTopUpForm';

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
  <Paid {...sheet} amount={useOpenState(({ topUp }) => topUp.topUpAmount)} hasSurvey={useSurvey()} />
);

export const VoucherSuccess = (sheet: SheetBodyProps) => (
  <Paid {...sheet} amount={useOpenState(({ topUp }) => topUp.scratchCardAmount)} />
);

export const TopUpNoFunds = () => (
  <TopUpResultView
    type="failure"
    boldTitle={texts.insufficientFunds}
    textLineOne={texts.verifyAccountOrChangeCard}
    buttonText={texts.insertAnotherCoin}
    onButtonClick={() => openBody('topUp')}
  />
);

/** Whoever may have paid is not told that they haven't. */
export const usePaymentFault = () =>
  useOpenState(({ topUp }) => topUp.isOutcomeUnknown)
    ? topUpTexts.paymentUnknown
    : texts.technicalErrorPleaseRetryPayment;

export const TopUpFailure = ({ form }: SheetBodyProps) => (
  <TopUpResultView
    type="failure"
    boldTitle={texts.anErrorOccurred}
    textLineOne={usePaymentFault()}
    buttonText={texts.retryPayment}
    onButtonClick={() => {
      openBody('topUp');
      taggingOf(form).onErrorButtonClick();
    }}
  />
);

export function VoucherFailure({ form }: SheetBodyProps) {
  const fault = useOpenState(({ topUp }) => topUp.scratchCardErrorMessage) ?? undefined;
  const isOutcomeUnknown = useOpenState(({ topUp }) => topUp.isOutcomeUnknown);
  /** A code that counts as used may have been used by the try before. */
  const isPerhapsUsed = useStanding(creditOf(form.recipient)) === 'unanswered';
  return (
    <TopUpResultView
      type="failure"
      boldTitle={isOutcomeUnknown ? texts.anErrorOccurred : fault}
      textLineOne={isOutcomeUnknown || isPerhapsUsed ? topUpTexts.codeUnknown : texts.pleaseRetryAgain}
      buttonText={texts.retry}
      onButtonClick={() => {
        openBody('topUpScratchCard');
        taggingOf(form).onErrorButtonClick();
      }}
    />
  );
}
