import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, use } from 'react';
import { View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';
import { useKeyboardMetrics } from 'rn-qlx-foundation/Components/useBottomInset';
import type { RouteName } from '../Navigation/routeNames';
import { IS_IOS_DEVICE } from '../Theme/device';
import { ErrorBoundary } from './ErrorBoundary';

/** Drawn down to the phone's lower edge, these keep what can be pressed above the system's bar by themselves. */
const SCREENS_WITHOUT_BOTTOM_PADDING: RouteName[] = [
  'AssociateServicesScreen',
  'DashboardScreen',
  'DashboardWebviewGamificationScreen',
  'LandingScreen',
  'SSOScreen',
  'UpdateProfileScreen',
];

/**
 * What every screen stands in, above the system's bar and the keyboard. Sheets and pickers, which lie over all else,
 * learn here when their screen is covered.
 */
export function ScreenLayout({ route, children }: PropsWithChildren<{ route: string }>) {
  const isCovered = !useIsFocused();
  const { bottom = 0, left, right } = use(SafeAreaInsetsContext) ?? {}; // on a phone that lies, the bar is at its side
  const keyboardOverlap = useKeyboardOverlap();
  const shouldAvoidKeyboard = !useIsLayerOpen() && !isCovered; // a sheet moves above the keyboard by itself
  const bottomInset = SCREENS_WITHOUT_BOTTOM_PADDING.some((name) => name === route) ? 0 : bottom;
  return (
    <IsCoveredContext value={isCovered}>
      <ErrorBoundary>
        <View
          style={{
            flex: 1,
            paddingLeft: left,
            paddingRight: right,
            paddingBottom: shouldAvoidKeyboard ? Math.max(bottomInset, keyboardOverlap) : bottomInset,
          }}
        >
          {children}
        </View>
      </ErrorBoundary>
    </IsCoveredContext>
  );
}

/**
 * What the keyboard covers of the window, which on Android neither shrinks nor moves for it. There a scroll area that
 * becomes lower brings its field into sight; on iOS `automaticallyAdjustKeyboardInsets` does both. Not a
 * KeyboardAvoidingView: that learns nothing of a keyboard that was open before it.
 */
function useKeyboardOverlap() {
  const keyboard = useKeyboardMetrics();
  const frame = use(SafeAreaFrameContext);
  return IS_IOS_DEVICE || !keyboard || !frame ? 0 : frame.y + frame.height - keyboard.screenY;
}
