import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, use, useState } from 'react';
import { View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { createLayersAbove, LayersAboveContext } from 'rn-qlx-foundation/Components/openLayers';
import { SpaceBelowContext } from 'rn-qlx-foundation/Components/spaceBelow';
import { useKeyboardMetrics } from 'rn-qlx-foundation/Components/useBottomInset';
import type { RouteName } from '../Navigation/routeNames';
import { IS_IOS_DEVICE } from '../Theme/device';
import { ErrorBoundary } from './ErrorBoundary';

/** These screens extend to the bottom edge, and keep their own controls above the system bar. */
const SCREENS_WITHOUT_BOTTOM_PADDING: RouteName[] = [
  'AssociateServicesScreen',
  'DashboardScreen',
  'DashboardWebviewGamificationScreen',
  'LandingScreen',
  'QuoFlexLandingScreen',
  'SSOScreen',
  'UpdateProfileScreen',
];

/**
 * Wraps every screen, and keeps it above the system bar and the keyboard. Tells sheets and pickers when another screen
 * or a newer view of the app covers theirs.
 */
export function ScreenLayout({ route, children }: PropsWithChildren<{ route: string }>) {
  const isFocused = useIsFocused();
  const isCovered = use(IsCoveredContext) || !isFocused;
  const [layers] = useState(createLayersAbove);
  const isLayerOpen = layers.open.useIsPositive();
  const { bottom = 0, left, right } = use(SafeAreaInsetsContext) ?? {}; // in landscape, the bar is at the side
  const keyboardOverlap = useKeyboardOverlap();
  const shouldAvoidKeyboard = !isLayerOpen && !isCovered; // sheets make room for the keyboard themselves
  const bottomInset = SCREENS_WITHOUT_BOTTOM_PADDING.some((name) => name === route) ? 0 : bottom;
  const isAboveKeyboard = shouldAvoidKeyboard && keyboardOverlap > bottomInset;
  return (
    <IsCoveredContext value={isCovered}>
      <LayersAboveContext value={layers}>
        <ErrorBoundary>
          <View
            style={{
              flex: 1,
              paddingLeft: left,
              paddingRight: right,
              paddingBottom: isAboveKeyboard ? keyboardOverlap : bottomInset,
            }}
          >
            <SpaceBelowContext value={isAboveKeyboard ? 0 : bottomInset}>{children}</SpaceBelowContext>
          </View>
        </ErrorBoundary>
      </LayersAboveContext>
    </IsCoveredContext>
  );
}

/**
 * Returns how much of the window the keyboard covers. On Android, the window doesn't react to the keyboard. With
 * padding of this height, scroll views shrink, and then scroll to the focused field. On iOS,
 * `automaticallyAdjustKeyboardInsets` does both. A `KeyboardAvoidingView` wouldn't notice a keyboard that is already
 * open when it mounts.
 */
function useKeyboardOverlap() {
  const keyboard = useKeyboardMetrics();
  const frame = use(SafeAreaFrameContext);
  return IS_IOS_DEVICE || !keyboard || !frame ? 0 : frame.y + frame.height - keyboard.screenY;
}
