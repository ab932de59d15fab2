import type { ReactNode } from 'react';
import { flexStopSwitchTagging as tagging } from '../../Analytics/flexEvents';
import { appStrings } from '../../Localisation/appStrings';
import { NO_PRICE } from '../../Localisation/euros';
import { flexStopTexts, flexSwitchTexts, ProductsDescMapperSwitch } from '../../Localisation/flexPlanTexts';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector, usePaymentStatus, usePhoneNumber } from '../../Store/hooks';
import { SETTLEMENT_MS } from '../../Store/payments';
import { flexSwitchKey, QuoFlexActions, type StopModalContent, type SwitchModalContent } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { Colors, IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { PartlyBold } from '../Controls/PartlyBold';
import { Notice } from '../Notices/Notice';
import { PaymentStatusNote } from '../Payments/PaymentStatusNote';
import { useLastOpenValue } from '../Sheets/useLastOpenValue';
import { WhiteSheet } from '../Sheets/WhiteSheet';
import { PaymentPage } from '../Web/PaymentPage';

const showBody = (key: StopModalContent | SwitchModalContent) => store.dispatch(QuoFlexActions.setModalContent(key));

function open(key: 'stopOffer' | 'switchOffer') {
  showBody(key);
  store.dispatch(QuoFlexActions.showQuoFlexModal(true));
}
/** Asks whether the plan shall really end. */
export const openFlexStop = () => open('stopOffer');
/** Asks whether the chosen plan shall take the place of the present one. */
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

const BANK = 'switchOffer3DS';
const usualHeight = IS_SMALL_DEVICE ? '75%' : '65%';

interface Props {
  /** The analysts follow what is pressed in it. */
  isTold?: boolean;
}

/** The sheet in which a subscriber stops the Flex plan, or changes to another one. */
export function FlexPlanSheet({ isTold = false }: Props) {
  const isVisible = useAppSelector(({ quoFlex }) => quoFlex.isModalVisible);
  const key = useLastOpenValue(
    isVisible,
    useAppSelector(({ quoFlex }) => quoFlex.modalContent),
  );
  const isCharging = usePaymentStatus(useChange()) === 'running';
  const dismiss = () => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    if (key === BANK || (key === 'switchOffer' && isCharging)) return;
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
      toggleModal={key === BANK ? openFlexSwitch : dismiss}
      onClose={dismiss}
    >
      {isSwitch ? (
        <Switch body={key} isTold={isTold} onKeep={dismiss} />
      ) : (
        <Stop body={key} isTold={isTold} onKeep={dismiss} />
      )}
    </WhiteSheet>
  );
}

interface BodyProps extends Required<Props> {
  body: string;
  onKeep: () => void;
}

interface OutcomeProps {
  texts: typeof flexStopTexts | typeof flexSwitchTexts;
  /** For the analysts. */
  tell: () => void;
}

const Succeeded = ({ texts, tell }: OutcomeProps) => (
  <Notice
    kind="success"
    title={texts.done}
    text={texts.doneText}
    action={{
      text: appStrings.FLEX.backToDashboard,
      onPress: () => {
        tell();
        backToAccount();
      },
    }}
  />
);

interface FailedProps extends OutcomeProps {
  begin: () => void;
  /** Even where nobody knows whether it was done. */
  canRepeat?: boolean;
}

function Failed({ texts, tell, begin, canRepeat }: FailedProps) {
  const isOutcomeUnknown = useAppSelector(({ quoFlex }) => quoFlex.isOutcomeUnknown);
  const retry = {
    text: appStrings.FLEX.tryAgain,
    onPress: () => {
      begin();
      readLostPlan();
      tell();
    },
  };
  if (!isOutcomeUnknown) return <Notice title={texts.failed} text={texts.failedText} action={retry} />;
  const back = { text: appStrings.FLEX.backToDashboard, onPress: backToAccount };
  return (
    <Notice
      title={NO_RESPONSE_TITLE}
      text={texts.unknownText}
      action={back}
      secondAction={canRepeat ? retry : undefined}
    />
  );
}

function Stop({ body, isTold, onKeep }: BodyProps) {
  const isBusy = useAppSelector(({ quoFlex }) => quoFlex.loading);
  const isPlanKnown = useAppSelector(({ quoFlex }) => quoFlex.quoFlexScheduleId !== null);
  const texts = flexStopTexts;
  const bodies: Partial<Record<string, ReactNode>> = {
    stopOffer: (
      <Notice
        kind="information"
        title={texts.question}
        text={texts.consequences}
        action={{
          text: texts.confirm,
          disabled: !isPlanKnown,
          isBusy,
          onPress: () => {
            if (isTold) tagging.onConfirmDeactivateOfferButtonClick();
            store.dispatch(QuoFlexActions.deleteQuoFlexOfferAttempt());
          },
        }}
        secondAction={{ text: texts.keep, onPress: onKeep }}
      />
    ),
    stopOfferSuccess: <Succeeded texts={texts} tell={() => isTold && tagging.onStopBackToAccountButtonClick()} />,
    stopOfferError: (
      <Failed texts={texts} begin={openFlexStop} tell={() => isTold && tagging.onStopTryAgainButtonClick()} />
    ),
  } satisfies Record<StopModalContent, ReactNode>;
  return bodies[body];
}

/** The change to the chosen plan, in the log of payments. */
function useChange() {
  const number = usePhoneNumber();
  return useAppSelector(({ quoFlex }) => flexSwitchKey(quoFlex.selectedFlexOffer, number));
}

function Switch({ body, isTold, onKeep }: BodyProps) {
  const change = useChange();
  const status = usePaymentStatus(change, SETTLEMENT_MS);
  const isBusy = status === 'running';
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const url3DS = useAppSelector(({ quoFlex }) => quoFlex.flexUrl3DS);
  const successUrl = useAppSelector(({ quoFlex }) => quoFlex.addNewCardUrl);
  const texts = flexSwitchTexts;
  const amount = offer?.salePrice?.amount;
  const warning = ProductsDescMapperSwitch[offer?.name ?? ''];
  const bodies: Partial<Record<string, () => ReactNode>> = {
    switchOffer: () => (
      <Notice
        kind="information"
        title={texts.question(offer?.name)}
        text={
          <>
            {warning && `${warning}\n\n`}
            {amount === undefined ? NO_PRICE : <PartlyBold parts={texts.charge(amount)} />}
          </>
        }
        action={{
          text: texts.confirm,
          disabled: amount === undefined,
          isBusy,
          onPress: () => {
            if (isTold) tagging.onConfirmActivateOfferButtonClick(offer);
            store.dispatch(QuoFlexActions.switchQuoFlexOfferAttempt());
          },
        }}
        secondAction={{ text: texts.keep, disabled: isBusy, onPress: onKeep }}
      >
        <PaymentStatusNote paymentKey={change} />
      </Notice>
    ),
    [BANK]: () => <PaymentPage url3DS={url3DS} successUrl={successUrl} />,
    switchOfferSuccess: () => (
      <Succeeded texts={texts} tell={() => isTold && tagging.onSwitchBackToAccountButtonClick(offer)} />
    ),
    switchOfferError: () => (
      <Failed
        texts={texts}
        canRepeat
        begin={openFlexSwitch}
        tell={() => isTold && tagging.onSwitchTryAgainButtonClick(offer)}
      />
    ),
  } satisfies Record<SwitchModalContent, () => ReactNode>;
  // Paid for a moment ago, it isn't offered a second time.
  return bodies[status === 'done' ? 'switchOfferSuccess' : body]?.();
}

const GROUND = [Colors.qlConcrete, Colors.qlConcrete, Colors.qlConcrete] as const;
