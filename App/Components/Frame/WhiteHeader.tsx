import { useNavigation } from '@react-navigation/native';
import { Colors } from '../../Theme/AppTheme';
import { ScreenHeader, type ScreenHeaderProps } from './ScreenHeader';

/** The header of most pages, for the screen it stands in. */
export const WhiteHeader = (props: Omit<ScreenHeaderProps, 'navigation' | 'headerBgColor'>) => (
  <ScreenHeader navigation={useNavigation()} headerBgColor={Colors.qlWhite} {...props} />
);
