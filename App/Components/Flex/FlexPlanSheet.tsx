import { appStrings } from '../../Localisation/appStrings';
import { flexStopTexts as texts } from '../../Localisation/costControlTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { Colors, IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { Notice } from '../Notices/Notice';
import { BottomSheetModal } from '../Sheets/BottomSheetModal';

const hide = () => store.dispatch(QuoFlexActions.showQuoFlexModal(false));

/** Asks whether the plan shall really end. */
export function openFlexStop() {
  store.dispatch(QuoFlexActions.setModalContent('stopOffer'));
  store.dispatch(QuoFlexActions.showQuoFlexModal(true));
}

function backToAccount() {
  hide();
  rootNavigationService.navigate('TopUpDashboardScreen');
  store.dispatch(TopUpActions.setCustomScene(0));
}

/** The sheet in which a subscriber stops the Flex plan. */
export const FlexPlanSheet = () => (
  <BottomSheetModal
    isModalVisible={useStoreState(({ quoFlex }) => quoFlex.isModalVisible)}
    type="secondary"
    title={texts.title}
    minHeight={IS_SMALL_DEVICE ? '75%' : '65%'}
    customBgColor={GROUND}
    swipeDirection={null}
    hasOwnScroll
    applyContentPaddingHorizontal={false}
    toggleModal={hide}
    onDismiss={hide}
    onBackButtonPress={hide}
  >
    <Body />
  </BottomSheetModal>
);

function Body() {
  const key = useStoreState(({ quoFlex }) => quoFlex.modalContent);
  const isBusy = useStoreState(({ quoFlex }) => quoFlex.loading);
  if (key === 'stopOffer')
    return (
      <Notice
        kind="information"
        title={texts.question}
        text={texts.consequences}
        action={{
          text: texts.confirm,
          isBusy,
          onPress: () => store.dispatch(QuoFlexActions.deleteQuoFlexOfferAttempt()),
        }}
        secondAction={{ text: texts.keep, onPress: hide }}
      />
    );
  if (key === 'stopOfferSuccess')
    return (
      <Notice
        kind="success"
        title={texts.stopped}
        text={texts.stoppedText}
        action={{ text: appStrings.FLEX.backToDashboard, onPress: backToAccount }}
      />
    );
  if (key === 'stopOfferError')
    return (
      <Notice
        title={texts.failed}
        text={texts.failedText}
        action={{ text: appStrings.FLEX.tryAgain, onPress: openFlexStop }}
      />
    );
  return null;
}

const GROUND = [Colors.qlConcrete, Colors.qlConcrete, Colors.qlConcrete] as const;
