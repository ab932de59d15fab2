import { useNavigation } from '@react-navigation/native';
import { Colors } from '../../Theme/AppTheme';
import { ScreenHeader, type ScreenHeaderProps } from './ScreenHeader';

interface Props extends Pick<ScreenHeaderProps, 'title' | 'isHidden' | 'onRefresh' | 'backButtonScreen'> {
  /** "close" for screens that only interrupt what the user was doing, "none" for screens with their own buttons. */
  exitButton?: 'back' | 'close' | 'none';
  /** Omits the line below the header, for content that belongs to it. */
  isBorderless?: boolean;
}

/** Header of most screens. */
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
