import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef } from 'react';
import { trayTagging } from '../../Analytics/trayTagging';
import { computeAssistantAvailability } from '../../Customer/assistant';
import { appStrings } from '../../Localisation/appStrings';
import { FAQActions } from '../../Store/FAQ';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors } from '../../Theme/AppTheme';
import { Sheet } from '../Sheets/Sheet';
import { Assistant } from './Assistant';
import { AssistantSheetHeader, useAssistantHeaderHeight } from './AssistantSheetHeader';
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

  const top = useAssistantHeaderHeight();
  return (
    <Sheet
      isVisible={visible}
      label={title || appStrings.FAQ.FAQKiruButtonText}
      onClose={close}
      onHidden={close}
      swipeDirection={null}
      hasHandle={false}
      hasOwnScroll
      minHeight="80%"
      maxHeight="80%"
      panelStyle={{ backgroundColor: Colors.transparent }}
      background={
        <LinearGradient
          colors={[Colors.qlWhite, Colors.qlDarkerGrey]}
          style={{ position: 'absolute', top, left: 0, right: 0, bottom: 0 }}
        />
      }
      header={
        <AssistantSheetHeader
          onClose={() => {
            close();
            trayTagging.onKiruCloseImageClick();
          }}
        />
      }
    >
      {hasAssistant && user ? (
        <Assistant user={user} closeModal={close} />
      ) : (
        <QuestionList title={title} filterType={filterType} />
      )}
    </Sheet>
  );
}
