import { LinearGradient } from 'expo-linear-gradient';
import { Colors } from '../../Theme/AppTheme';
import { Sheet, type SheetProps } from '../Sheets/Sheet';
import { AssistantSheetHeader, useAssistantHeaderHeight } from './AssistantSheetHeader';

type Props = Pick<SheetProps, 'isVisible' | 'label' | 'onClose' | 'onBackKey' | 'onHidden' | 'children'> & {
  onPressCross: () => void;
};

/** Sheet whose top edge is the tray with the assistant. The content scrolls itself. */
export function AssistantSheet({ onPressCross, ...rest }: Props) {
  const top = useAssistantHeaderHeight();
  return (
    <Sheet
      {...rest}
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
      header={<AssistantSheetHeader onClose={onPressCross} />}
    />
  );
}
