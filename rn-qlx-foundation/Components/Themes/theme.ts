import { type ColorSet, darkColors, lightColors } from './colorSets';
import { createTheming, type DeepPartial } from './theming';

export interface Theme {
  name: string;
  isDark: boolean;
  colors: ColorSet;
}

/** What a caller may give a component as its `theme`: the whole or any part. */
export type ThemeOverrides = DeepPartial<Theme>;

export const createTheme = (name: string, isDark = false, colors = {} as ColorSet): Theme => ({ name, isDark, colors });

export const LightThemeColors = createTheme('light', false, lightColors);
export const DarkThemeColors = createTheme('dark', true, darkColors);

/** The whole theme, in spite of its name. */
export const getThemeColors = (name?: string) => (name === 'dark' ? DarkThemeColors : LightThemeColors);

export const { ThemeContext, ThemeProvider, useTheme, withTheme } = createTheming(LightThemeColors);

/** Styles that depend on the theme, made once for each theme. */
export function createThemedStyles<S>(create: (theme: Theme) => S) {
  const made = new WeakMap<Theme, S>();
  return (theme: Theme): S => {
    const styles = made.get(theme) ?? create(theme);
    made.set(theme, styles);
    return styles;
  };
}
