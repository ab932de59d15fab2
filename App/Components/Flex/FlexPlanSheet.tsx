import { type ReactNode, useEffect } from 'react';
import { flexStopSwitchTagging as tagging } from '../../Analytics/flexEvents';
import { NO_PRICE } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { flexStopTexts, flexSwitchTexts, ProductsDescMapperSwitch } from '../../Localisation/flexPlanTexts';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import {
  useAppSelector,
  useIsFlexPaymentRunning,
  useMentionedFlexPayment,
  usePaymentStatus,
  usePhoneNumber,
} from '../../Store/hooks';
import { SETTLEMENT_MS } from '../../Store/paymentLog';
import {
  flexSwitchKey,
  isPlanContent,
  QuoFlexActions,
  type StopModalContent,
  type SwitchModalContent,
} from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { Colors, IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { PartlyBold } from '../Controls/PartlyBold';
import { Notice } from '../Notices/Notice';
import { PaymentStatusNote } from '../Notices/PaymentStatusNote';
import { useLastOpenValue } from '../Sheets/useLastOpenValue';
import { WhiteSheet } from '../Sheets/WhiteSheet';
import { PaymentPage } from '../Web/PaymentPage';

const showContent = (key: StopModalContent | SwitchModalContent) => store.dispatch(QuoFlexActions.setModalContent(key));

function openWithContent(key: 'stopOffer' | 'switchOffer') {
  showContent(key);
  store.dispatch(QuoFlexActions.showQuoFlexModal(true));
}
/** Asks the user to confirm that the plan ends. */
export const openFlexStop = () => openWithContent('stopOffer');
/** Asks the user to confirm the switch to the selected plan. */
export const openFlexSwitch = () => openWithContent('switchOffer');

/** A retry needs the ID of the current plan, which may have failed to load. */
function reloadPlanIfMissing() {
  if (!store.getState().quoFlex.quoFlexScheduleId) store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
}

function closeFlexPlanSheet() {
  store.dispatch(QuoFlexActions.showQuoFlexModal(false));
  store.dispatch(QuoFlexActions.setFlexProps('flexUrl3DS', null));
}

function closeIfOpen() {
  const { isModalVisible, modalContent } = store.getState().quoFlex;
  if (isModalVisible && isPlanContent(modalContent)) closeFlexPlanSheet();
}

function returnToTopUpDashboard() {
  closeFlexPlanSheet();
  rootNavigationService.navigate('TopUpDashboardScreen');
  store.dispatch(TopUpActions.setCustomScene(0));
  // Scrolling the list of plans may have hidden the header.
  store.dispatch(TopUpActions.setTopUpProps('showTopUpDashboardHeader', true));
}

const BANK_PAGE = 'switchOffer3DS';
const defaultHeight = IS_SMALL_DEVICE ? '75%' : '65%';
/** On small phones, the sheet is higher and has no icon above a question, to leave room for the whole text and any warnings. */
const maxHeight = IS_SMALL_DEVICE ? '94%' : undefined;
const image = IS_SMALL_DEVICE ? false : undefined;

interface Props {
  /** Whether taps are reported to analytics. */
  isTracked?: boolean;
}

/** Sheet in which users stop their Flex plan or switch to another one. */
export function FlexPlanSheet({ isTracked = false }: Props) {
  const isVisible = useAppSelector(({ quoFlex }) => quoFlex.isModalVisible && isPlanContent(quoFlex.modalContent));
  const contentKey = useLastOpenValue(
    isVisible,
    useAppSelector(({ quoFlex }) => quoFlex.modalContent),
  );
  useEffect(() => closeIfOpen, []); // another screen may show this sheet, too
  const isCharging = usePaymentStatus(useSwitchPaymentKey()) === 'running';
  const dismiss = () => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    if (contentKey === BANK_PAGE || (contentKey === 'switchOffer' && isCharging)) return;
    if (isTracked && contentKey === 'switchOffer') tagging.onKeepCurrentOfferButtonClick(selectedFlexOffer);
    if (isTracked && contentKey === 'stopOffer') tagging.onQuitDeactivateOfferButtonClick();
    closeFlexPlanSheet();
  };
  const isSwitch = contentKey.startsWith('switch');
  return (
    <WhiteSheet
      isModalVisible={isVisible}
      title={isSwitch ? flexSwitchTexts.title : flexStopTexts.title}
      minHeight={contentKey === BANK_PAGE ? '90%' : defaultHeight}
      maxHeight={maxHeight}
      customBgColor={BACKGROUND_COLORS}
      toggleModal={contentKey === BANK_PAGE ? openFlexSwitch : dismiss}
      onClose={dismiss}
    >
      {isSwitch ? (
        <SwitchPlanContent contentKey={contentKey} isTracked={isTracked} onKeep={dismiss} />
      ) : (
        <StopPlanContent contentKey={contentKey} isTracked={isTracked} onKeep={dismiss} />
      )}
    </WhiteSheet>
  );
}

interface ContentProps extends Required<Props> {
  contentKey: string;
  onKeep: () => void;
}

interface OutcomeProps {
  texts: typeof flexStopTexts | typeof flexSwitchTexts;
}

const SuccessNotice = ({ texts, onPress }: OutcomeProps & { onPress: () => void }) => (
  <Notice
    kind="success"
    title={texts.done}
    text={texts.doneText}
    action={{ text: appStrings.FLEX.backToDashboard, onPress }}
  />
);

interface FailureNoticeProps extends OutcomeProps {
  trackClick: () => void;
  reopenSheet: () => void;
  /** Offers a retry even if it is unknown whether the request succeeded. */
  canRetryUnknownOutcome?: boolean;
}

function FailureNotice({ texts, trackClick, reopenSheet, canRetryUnknownOutcome }: FailureNoticeProps) {
  const isOutcomeUnknown = useAppSelector(({ quoFlex }) => quoFlex.isOutcomeUnknown);
  const retry = {
    text: appStrings.FLEX.tryAgain,
    onPress: () => {
      reopenSheet();
      reloadPlanIfMissing();
      trackClick();
    },
  };
  if (!isOutcomeUnknown) return <Notice title={texts.failed} text={texts.failedText} action={retry} />;
  const backAction = { text: appStrings.FLEX.backToDashboard, onPress: returnToTopUpDashboard };
  return (
    <Notice
      title={NO_RESPONSE_TITLE}
      text={texts.unknownText}
      action={backAction}
      secondAction={canRetryUnknownOutcome ? retry : undefined}
    />
  );
}

function StopPlanContent({ contentKey, isTracked, onKeep }: ContentProps) {
  const isBusy = useAppSelector(({ quoFlex }) => quoFlex.loading);
  const isPlanKnown = useAppSelector(({ quoFlex }) => quoFlex.quoFlexScheduleId !== null);
  const texts = flexStopTexts;
  const contents: Partial<Record<string, ReactNode>> = {
    stopOffer: (
      <Notice
        kind="information"
        image={image}
        title={texts.question}
        text={texts.consequences}
        action={{
          text: texts.confirm,
          disabled: !isPlanKnown,
          isBusy,
          onPress: () => {
            if (isTracked) tagging.onConfirmDeactivateOfferButtonClick();
            store.dispatch(QuoFlexActions.deleteQuoFlexOfferAttempt());
          },
        }}
        secondAction={{ text: texts.keep, onPress: onKeep }}
      />
    ),
    stopOfferSuccess: (
      <SuccessNotice
        texts={texts}
        onPress={() => {
          returnToTopUpDashboard();
          if (isTracked) tagging.onStopBackToAccountButtonClick(); // reported after the dashboard has opened
        }}
      />
    ),
    stopOfferError: (
      <FailureNotice
        texts={texts}
        reopenSheet={openFlexStop}
        trackClick={() => isTracked && tagging.onStopTryAgainButtonClick()}
      />
    ),
  } satisfies Record<StopModalContent, ReactNode>;
  return contents[contentKey];
}

/** Returns the key under which the payment log stores the switch to the selected plan. */
function useSwitchPaymentKey() {
  const number = usePhoneNumber();
  return useAppSelector(({ quoFlex }) => flexSwitchKey(quoFlex.selectedFlexOffer, number));
}

function SwitchPlanContent({ contentKey, isTracked, onKeep }: ContentProps) {
  const paymentKey = useSwitchPaymentKey();
  const status = usePaymentStatus(paymentKey, SETTLEMENT_MS);
  const isBusy = status === 'running';
  const noteKey = useMentionedFlexPayment(paymentKey);
  const isAnyPlanBusy = useIsFlexPaymentRunning();
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const url3DS = useAppSelector(({ quoFlex }) => quoFlex.flexUrl3DS);
  const successUrl = useAppSelector(({ quoFlex }) => quoFlex.addNewCardUrl);
  const texts = flexSwitchTexts;
  const amount = offer?.salePrice?.amount;
  const warning = ProductsDescMapperSwitch[offer?.name ?? ''];
  const contents: Partial<Record<string, () => ReactNode>> = {
    switchOffer: () => (
      <Notice
        kind="information"
        image={image}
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
          isBusy: isAnyPlanBusy,
          onPress: () => {
            if (isTracked) tagging.onConfirmActivateOfferButtonClick(offer);
            store.dispatch(QuoFlexActions.switchQuoFlexOfferAttempt());
          },
        }}
        secondAction={{ text: texts.keep, disabled: isBusy, onPress: onKeep }}
      >
        <PaymentStatusNote paymentKey={noteKey} />
      </Notice>
    ),
    [BANK_PAGE]: () => <PaymentPage url3DS={url3DS} successUrl={successUrl} />,
    switchOfferSuccess: () => (
      <SuccessNotice
        texts={texts}
        onPress={() => {
          if (isTracked) tagging.onSwitchBackToAccountButtonClick(offer);
          returnToTopUpDashboard();
        }}
      />
    ),
    switchOfferError: () => (
      <FailureNotice
        texts={texts}
        canRetryUnknownOutcome
        reopenSheet={openFlexSwitch}
        trackClick={() => isTracked && tagging.onSwitchTryAgainButtonClick(offer)}
      />
    ),
  } satisfies Record<SwitchModalContent, () => ReactNode>;
  // Right after the payment, don't offer the same switch again.
  return contents[status === 'done' ? 'switchOfferSuccess' : contentKey]?.();
}

const BACKGROUND_COLORS = [Colors.qlConcrete, Colors.qlConcrete, Colors.qlConcrete] as const;
