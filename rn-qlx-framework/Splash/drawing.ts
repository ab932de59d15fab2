import { StyleSheet } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';

export const LOGO_SIZE = 236.8;
export const whiteLogo = require('./Assets/images/white.svg');
export const redLogo = require('./Assets/images/red.svg');

export const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  red: { backgroundColor: FoundationTheme.Colors.qlRed },
  logo: { width: LOGO_SIZE, height: LOGO_SIZE },
});

export interface EndOptions {
  /** Delay before the ending animation, in ms. */
  startAfter?: number;
  /** Final position of the logo, relative to the centre of the screen. Only for the transition mode. */
  _endX?: number;
  _endY?: number;
}

export interface SplashHandle {
  end: (options: EndOptions) => Promise<void>;
  setPosition?: (x?: number, y?: number) => void;
}
