import { Image } from 'expo-image';
import { Notice } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { quorvelTvTexts as texts } from '../../Localisation/quorvelTvTexts';
import { useAppSelector } from '../../Store/hooks';
import { type QtvModalContent, QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { Images } from '../../Theme/Images';
import { type ChosenDevice, EditDevice } from './EditDevice';
import { DEFAULT_HEIGHT, MODAL_HEIGHT_CONFIG, MODAL_TITLE_CONFIG } from './modalConfig';
import { QtvIdentityList } from './QtvIdentityList';
import { chooseIdentity, closeSheet, dismissSheet, leaveTv } from './sheet';

interface Props {
  chosenDevice?: ChosenDevice;
  onShowOffers: () => void;
}

/** The TV screen's only sheet. `modalContent` determines what it shows. */
export function TvSheet({ chosenDevice, onShowOffers }: Props) {
  const isVisible = useAppSelector(({ quorvelTv }) => quorvelTv.isModalVisible);
  const content = useLastOpenValue(
    isVisible,
    useAppSelector(({ quorvelTv }) => quorvelTv.modalContent ?? ''),
  );
  return (
    <BottomSheetModal
      type="secondary"
      isModalVisible={isVisible}
      title={MODAL_TITLE_CONFIG[content]}
      minHeight={MODAL_HEIGHT_CONFIG[content] ?? DEFAULT_HEIGHT}
      swipeDirection={null}
      hasOwnScroll={content === 'selector'}
      applyContentPaddingHorizontal={content === 'editDevice'}
      closeIconHidden={content === 'resetPinSuccess' || content === 'resetPinError'}
      onClose={dismissSheet}
    >
      {content === 'editDevice' ? (
        chosenDevice && <EditDevice {...chosenDevice} />
      ) : content === 'selector' ? (
        <Identities />
      ) : (
        <Message content={content} onShowOffers={onShowOffers} />
      )}
    </BottomSheetModal>
  );
}

function Identities() {
  const identities = useAppSelector(({ quorvelTv }) => quorvelTv.qtvList);
  const selected = useAppSelector(({ quorvelTv }) => quorvelTv.selectedIdentity);
  return (
    <QtvIdentityList identitiesList={identities ?? []} selectedIdentity={selected} onValueChange={chooseIdentity} />
  );
}

function Message({ content, onShowOffers }: { content: QtvModalContent; onShowOffers: () => void }) {
  const isResetting = useAppSelector(({ quorvelTv }) => quorvelTv.loadingModal);
  const isOutcomeUnknown = useAppSelector(({ quorvelTv }) => quorvelTv.isOutcomeUnknown);
  const userId = useAppSelector(({ quorvelTv }) => quorvelTv.devices?.defaultUser_id);
  switch (content) {
    case 'qtvListError':
      return (
        <Notice
          kind="information"
          image={<Image source={Images.quorveltv} style={LOGO} />}
          text={texts.noTv}
          action={{ text: texts.seeOffers, onPress: onShowOffers }}
          secondAction={{ text: texts.notNow, onPress: leaveTv }}
        />
      );
    case 'resetPin':
      return (
        <Notice
          kind="information"
          text={texts.resetQuestion}
          action={{
            text: texts.confirmReset,
            isBusy: isResetting,
            onPress: () => store.dispatch(QuorvelTvActions.resetPinAttempt(userId)),
          }}
        />
      );
    case 'resetPinSuccess':
      return (
        <Notice
          kind="success"
          title={texts.resetDone}
          text={texts.resetDoneText}
          secondAction={{ text: texts.backToAccount, onPress: closeSheet }}
        />
      );
    case 'resetPinError':
    case 'renameDeviceError':
    case 'deleteDeviceError':
      return (
        <Notice
          title={isOutcomeUnknown ? NO_RESPONSE_TITLE : texts.failed}
          text={(isOutcomeUnknown ? texts.unknown : texts)[content]}
          secondAction={{ text: texts.close, onPress: closeSheet }}
        />
      );
    default:
      return null;
  }
}

const LOGO = { width: 132, height: 64 };
