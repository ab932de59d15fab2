import { useEffect, useRef } from 'react';
import { trayTagging } from '../../Analytics/trayTagging';
import { computeAssistantAvailability } from '../../Customer/assistant';
import { appStrings } from '../../Localisation/appStrings';
import { FAQActions } from '../../Store/FAQ';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Assistant } from './Assistant';
import { AssistantSheet } from './AssistantSheet';
import { QuestionList } from './QuestionList';

interface Props {
  visible: boolean;
  title?: string;
  /** Called once each time the sheet closes, no matter what closed it. */
  closeModal?: () => void;
  /** Show only questions of this category. */
  filterType?: string;
  /** Show the questions even to users who have the assistant. */
  seeFaqsOnly?: boolean;
}

/** Help sheet with the operator's virtual assistant, or frequently asked questions if it isn't available. */
export function FAQScreen({ visible, title = '', closeModal = () => {}, filterType = '', seeFaqsOnly = false }: Props) {
  const user = useAppSelector(({ auth }) => auth.user);
  const isAssistantEnabled = useAppSelector(
    ({ FAQ, auth, dashboard }) =>
      FAQ.isKiruOn === true && !!auth.user && computeAssistantAvailability(auth.user, dashboard.trayConfig),
  );
  const hasAssistant = isAssistantEnabled && !user?.isSeamless && !seeFaqsOnly;

  const isClosing = useRef(false);
  useEffect(() => {
    if (!visible) return;
    isClosing.current = false;
    // Reload the questions, because they depend on the current screen.
    store.dispatch(FAQActions.FAQRequest());
  }, [visible]);
  const close = () => {
    if (isClosing.current) return;
    isClosing.current = true;
    closeModal();
  };

  return (
    <AssistantSheet
      isVisible={visible}
      label={title || appStrings.FAQ.FAQKiruButtonText}
      onClose={close}
      onHidden={close}
      onPressCross={() => {
        close();
        trayTagging.onKiruCloseImageClick();
      }}
    >
      {hasAssistant && user ? (
        <Assistant user={user} closeModal={close} />
      ) : (
        <QuestionList title={title} filterType={filterType} />
      )}
    </AssistantSheet>
  );
}
