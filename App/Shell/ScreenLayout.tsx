import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, use, useState } from 'react';
import { View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { createScreenLayers, ScreenLayersContext } from 'rn-qlx-foundation/Components/openLayers';
import { useKeyboardMetrics } from 'rn-qlx-foundation/Components/useBottomInset';
import type { RouteName } from '../Navigation/routeNames';
import { IS_IOS_DEVICE } from '../Theme/device';
import { ErrorBoundary } from './ErrorBoundary';

/** These extend to the phone's lower edge and keep their own controls above the system bar. */
const SCREENS_WITHOUT_BOTTOM_PADDING: RouteName[] = [
  'AssociateServicesScreen',
  'DashboardScreen',
  'DashboardWebviewGamificationScreen',
  'LandingScreen',
  'SSOScreen',
  'UpdateProfileScreen',
];

/** Keeps every screen clear of the system bar and the keyboard, and tells its sheets when another screen covers it. */
export function ScreenLayout({ route, children }: PropsWithChildren<{ route: string }>) {
  const isCovered = !useIsFocused();
  const [layers] = useState(createScreenLayers);
  const isLayerOpen = layers.open.useIsPositive();
  const { bottom = 0, left, right } = use(SafeAreaInsetsContext) ?? {}; // in landscape, the system bar is at the side
  const keyboardOverlap = useKeyboardOverlap();
  const shouldAvoidKeyboard = !isLayerOpen && !isCovered; // sheets avoid the keyboard themselves
  const bottomInset = SCREENS_WITHOUT_BOTTOM_PADDING.some((name) => name === route) ? 0 : bottom;
  return (
    <IsCoveredContext value={isCovered}>
      <ScreenLayersContext value={layers}>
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
      </ScreenLayersContext>
    </IsCoveredContext>
  );
}

/**
 * Height of the window that the keyboard covers. Android neither resizes nor moves the window, but a scroll area that
 * shrinks scrolls its focused field into view. On iOS, `automaticallyAdjustKeyboardInsets` does both. Not a
 * KeyboardAvoidingView, because that ignores a keyboard that was already open.
 */
function useKeyboardOverlap() {
  const keyboard = useKeyboardMetrics();
  const frame = use(SafeAreaFrameContext);
  return IS_IOS_DEVICE || !keyboard || !frame ? 0 : frame.y + frame.height - keyboard.screenY;
}
