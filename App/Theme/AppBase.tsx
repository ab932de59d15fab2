import type { PropsWithChildren } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Splash } from 'rn-qlx-framework';
import { useFontFaces } from '../Platform/fontFaces';
import { FONT_FACES } from './fonts';

/** What every screen stands on: the safe edges of the phone, and the fonts. Without its own the app uses the system's. */
export const AppBase = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    {useFontFaces(FONT_FACES) ? children : <Splash />}
  </SafeAreaProvider>
);
