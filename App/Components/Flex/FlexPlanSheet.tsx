import type { ReactNode } from 'react';
import { flexStopSwitchTagging as tagging } from '../../Analytics/flexEvents';
import { appStrings } from '../../Localisation/appStrings';
import { flexStopTexts, flexSwitchTexts, ProductsDescMapperSwitch } from '../../Localisation/flexPlanTexts';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { Colors, IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { PartlyBold } from '../Controls/PartlyBold';
import { Notice } from '../Notices/Notice';
import { useWhileOpen } from '../Sheets/useWhileOpen';
import { WhiteSheet } from '../Sheets/WhiteSheet';
import { PaymentPage } from '../Web/PaymentPage';
import { isSamePlan } from './flexOffer';

const showBody = (key: string) => store.dispatch(QuoFlexActions.setModalContent(key));

function open(key: string) {
  showBody(key);
  store.dispatch(QuoFlexActions.showQuoFlexModal(true));
}
/** Asks whether the plan shall really end, */
export const openFlexStop = () => open('stopOffer');
/** or whether the chosen one shall take its place. */
export const openFlexSwitch = () => open('switchOffer');

/** Without the plan that is paid for, which may have failed to load since, no second attempt could succeed. */
function readLostPlan() {
  if (!store.getState().quoFlex.quoFlexScheduleId) store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
}

export function closeFlexPlanSheet() {
  store.dispatch(QuoFlexActions.showQuoFlexModal(false));
  store.dispatch(QuoFlexActions.setFlexProps('flexUrl3DS', null));
}

function backToAccount() {
  closeFlexPlanSheet();
  rootNavigationService.navigate('TopUpDashboardScreen');
  store.dispatch(TopUpActions.setCustomScene(0));
  store.dispatch(TopUpActions.setTopUpProps('showTopUpDashboardHeader', true)); // the list of plans may have hidden it
}

/** The bank's page couldn't be opened: the card wasn't charged. */
const failSwitch = () => showBody('switchOfferError');

/** By then the bank may have agreed: the plan tells, and nobody is told that nothing was paid. */
function leaveBank() {
  store.dispatch(QuoFlexActions.setFlexProps('isOutcomeUnknown', true));
  failSwitch();
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
}

function finishSwitch() {
  showBody('switchOfferSuccess');
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
}

const BANK = 'switchOffer3DS';
const usualHeight = IS_SMALL_DEVICE ? '75%' : '65%';

interface Props {
  /** The analysts follow what is pressed in it. */
  isTold?: boolean;
}

/** The sheet in which a subscriber stops the Flex plan, or changes to another one. */
export function FlexPlanSheet({ isTold = false }: Props) {
  const isVisible = useStoreState(({ quoFlex }) => quoFlex.isModalVisible);
  const key = useWhileOpen(
    isVisible,
    useStoreState(({ quoFlex }) => quoFlex.modalContent),
  );
  const dismiss = () => {
    const { loading, selectedFlexOffer } = store.getState().quoFlex;
    if (key === BANK || (key === 'switchOffer' && loading)) return; // the card is being charged
    if (isTold && key === 'switchOffer') tagging.onKeepCurrentOfferButtonClick(selectedFlexOffer);
    if (isTold && key === 'stopOffer') tagging.onQuitDeactivateOfferButtonClick();
    closeFlexPlanSheet();
  };
  const isSwitch = key.startsWith('switch');
  return (
    <WhiteSheet
      isModalVisible={isVisible}
      title={isSwitch ? flexSwitchTexts.title : flexStopTexts.title}
      minHeight={key === BANK ? '90%' : usualHeight}
      customBgColor={GROUND}
      toggleModal={key === BANK ? leaveBank : dismiss}
      onClose={dismiss}
    >
      {isSwitch ? (
        <SwitchBody body={key} isTold={isTold} onKeep={dismiss} />
      ) : (
        <StopBody body={key} isTold={isTold} onKeep={dismiss} />
      )}
    </WhiteSheet>
  );
}

interface BodyProps extends Required<Props> {
  body: string;
  onKeep: () => void;
}

function StopBody({ body, isTold, onKeep }: BodyProps) {
  const isBusy = useStoreState(({ quoFlex }) => quoFlex.loading);
  const texts = flexStopTexts;
  const bodies: Partial<Record<string, ReactNode>> = {
    stopOffer: (
      <Notice
        kind="information"
        title={texts.question}
        text={texts.consequences}
        action={{
          text: texts.confirm,
          isBusy,
          onPress: () => {
            if (isTold) tagging.onConfirmDeactivateOfferButtonClick();
            store.dispatch(QuoFlexActions.deleteQuoFlexOfferAttempt());
          },
        }}
        secondAction={{ text: texts.keep, onPress: onKeep }}
      />
    ),
    stopOfferSuccess: (
      <Notice
        kind="success"
        title={texts.stopped}
        text={texts.stoppedText}
        action={{
          text: appStrings.FLEX.backToDashboard,
          onPress: () => {
            backToAccount();
            if (isTold) tagging.onStopBackToAccountButtonClick();
          },
        }}
      />
    ),
    stopOfferError: (
      <Notice
        title={texts.failed}
        text={texts.failedText}
        action={{
          text: appStrings.FLEX.tryAgain,
          onPress: () => {
            openFlexStop();
            readLostPlan();
            if (isTold) tagging.onStopTryAgainButtonClick();
          },
        }}
      />
    ),
  };
  return bodies[body];
}

function SwitchBody({ body, isTold, onKeep }: BodyProps) {
  const isBusy = useStoreState(({ quoFlex }) => quoFlex.loading);
  const offer = useStoreState(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const url3DS = useStoreState(({ quoFlex }) => quoFlex.flexUrl3DS);
  const successUrl = useStoreState(({ quoFlex }) => quoFlex.addNewCardUrl);
  const isOutcomeUnknown = useStoreState(({ quoFlex }) => quoFlex.isOutcomeUnknown);
  /** Paid for after all, though no answer said so: it isn't offered a second time. */
  const isFound = useStoreState(
    ({ quoFlex: { quoFlexStatusData: plan } }) => isOutcomeUnknown && !!plan && !!offer && isSamePlan(plan, offer),
  );
  const texts = flexSwitchTexts;
  const warning = ProductsDescMapperSwitch[offer?.name ?? ''];
  const bodies: Partial<Record<string, () => ReactNode>> = {
    switchOffer: () => (
      <Notice
        kind="information"
        title={texts.question(offer?.name)}
        text={
          <>
            {warning && `${warning}\n\n`}
            <PartlyBold parts={texts.charge(offer?.salePrice?.amount ?? '')} />
          </>
        }
        action={{
          text: texts.confirm,
          isBusy,
          onPress: () => {
            if (isTold) tagging.onConfirmActivateOfferButtonClick(offer);
            store.dispatch(QuoFlexActions.switchQuoFlexOfferAttempt());
          },
        }}
        secondAction={{ text: texts.keep, disabled: isBusy, onPress: onKeep }}
      />
    ),
    [BANK]: () => <PaymentPage url3DS={url3DS} successUrl={successUrl} onPaid={finishSwitch} onFailed={failSwitch} />,
    switchOfferSuccess: () => (
      <Notice
        kind="success"
        title={texts.switched}
        text={texts.switchedText}
        action={{
          text: appStrings.FLEX.backToDashboard,
          onPress: () => {
            if (isTold) tagging.onSwitchBackToAccountButtonClick(offer);
            backToAccount();
          },
        }}
      />
    ),
    switchOfferError: () => (
      <Notice
        title={texts.failed}
        text={isOutcomeUnknown ? topUpTexts.paymentUnknown : texts.failedText}
        action={{
          text: appStrings.FLEX.tryAgain,
          onPress: () => {
            openFlexSwitch();
            readLostPlan();
            if (isTold) tagging.onSwitchTryAgainButtonClick(offer);
          },
        }}
      />
    ),
  };
  return bodies[isFound && body !== BANK ? 'switchOfferSuccess' : body]?.();
}

const GROUND = [Colors.qlConcrete, Colors.qlConcrete, Colors.qlConcrete] as const;
