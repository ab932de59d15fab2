import { use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { STATUSBAR_HEIGHT } from '../../Theme/AppTheme';

/** The room that the status bar takes: the theme's, or more where the system says so. */
export const useStatusBarHeight = () => Math.max(STATUSBAR_HEIGHT, use(SafeAreaInsetsContext)?.top ?? 0);
