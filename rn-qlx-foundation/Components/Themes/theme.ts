import { type ColorSet, darkColors, lightColors } from './colorSets';
import { createTheming, type DeepPartial } from './theming';

export interface Theme {
  name: string;
  isDark: boolean;
  colors: ColorSet;
}

/** A whole or partial theme, which a component merges into the current one. */
export type ThemeOverrides = DeepPartial<Theme>;

export const createTheme = (name: string, isDark = false, colors = {} as ColorSet): Theme => ({ name, isDark, colors });

export const LightThemeColors = createTheme('light', false, lightColors);
export const DarkThemeColors = createTheme('dark', true, darkColors);

/** Returns the whole theme, despite its name. */
export const getThemeColors = (name?: string) => (name === 'dark' ? DarkThemeColors : LightThemeColors);

export const { ThemeContext, ThemeProvider, useTheme, withTheme } = createTheming(LightThemeColors);

/** Creates styles that depend on the theme, once per theme. */
export function createThemedStyles<S>(create: (theme: Theme) => S) {
  const stylesByTheme = new WeakMap<Theme, S>();
  return (theme: Theme): S => {
    const styles = stylesByTheme.get(theme) ?? create(theme);
    stylesByTheme.set(theme, styles);
    return styles;
  };
}
