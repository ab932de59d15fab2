import { StyleSheet } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';

export const LOGO_SIZE = 236.8;
export const whiteLogo = require('./Assets/images/white.svg');
export const redLogo = require('./Assets/images/red.svg');

export { hasNativeDriver as useNativeDriver } from 'rn-qlx-foundation/Components/animation';

export const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  red: { backgroundColor: FoundationTheme.Colors.qlRed },
  logo: { width: LOGO_SIZE, height: LOGO_SIZE },
});

export interface EndOptions {
  /** Milliseconds before the splash begins to end. */
  startAfter?: number;
  /** Where the logo goes, from the middle of the screen; in transition mode. */
  _endX?: number;
  _endY?: number;
}

export interface SplashHandle {
  end: (options: EndOptions) => Promise<void>;
  setPosition?: (x?: number, y?: number) => void;
}
