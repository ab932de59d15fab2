import { useNavigation } from '@react-navigation/native';
import { Colors } from '../../Theme/AppTheme';
import { ScreenHeader, type ScreenHeaderProps } from './ScreenHeader';

interface Props extends Pick<ScreenHeaderProps, 'title' | 'isHidden' | 'onRefresh' | 'backButtonScreen'> {
  /** "close" for a screen that only interrupts what the customer was doing; "none" where it has buttons of its own. */
  exitButton?: 'back' | 'close' | 'none';
  /** What stands below belongs to it: no line between them. */
  isBorderless?: boolean;
}

/** The header of most pages, for the screen it stands in. */
export const WhiteHeader = ({ exitButton = 'back', isBorderless, ...header }: Props) => (
  <ScreenHeader
    {...header}
    navigation={useNavigation()}
    headerBgColor={Colors.qlWhite}
    titleColor={Colors.qlMineshaft}
    hasBorder={!isBorderless && !!header.title}
    isBackVisible={exitButton === 'back'}
    isCloseVisible={exitButton === 'close'}
  />
);
