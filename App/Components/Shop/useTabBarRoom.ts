import { use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** What the tab bar covers of the shop's screens: so much is kept free at the end of what they hold. */
export const useTabBarRoom = () => 60 + Math.max(5, use(SafeAreaInsetsContext)?.bottom ?? 0);
