import { use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { STATUSBAR_HEIGHT } from '../../Theme/AppTheme';

export const useStatusBarHeight = () => Math.max(STATUSBAR_HEIGHT, use(SafeAreaInsetsContext)?.top ?? 0);
