import type { PropsWithChildren } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Splash } from 'rn-qlx-framework';
import { useFontFaces } from '../Platform/fontFaces';
import { FONT_FACES } from '../Theme/fonts';

/** Provides the safe area insets to all screens, and shows the splash until the fonts have loaded or failed to load. */
export const AppBase = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    {useFontFaces(FONT_FACES) ? children : <Splash />}
  </SafeAreaProvider>
);
