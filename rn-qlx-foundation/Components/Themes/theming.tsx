import { type ComponentType, createContext, type ReactNode, useContext } from 'react';

export type DeepPartial<T> = T extends (...args: never[]) => unknown
  ? T
  : { [K in keyof T]?: T[K] extends object ? DeepPartial<T[K]> : T[K] };

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function merge<T>(base: T, overrides: unknown): T {
  if (overrides === undefined || overrides === base) return base;
  if (!isRecord(base) || !isRecord(overrides)) return overrides as T;
  const merged: Record<string, unknown> = { ...base };
  for (const key of Object.keys(overrides)) merged[key] = merge(base[key], overrides[key]);
  return merged as T;
}

/** Creates a theme context. Single components can override parts of the theme. */
export function createTheming<T extends object>(defaultTheme: T) {
  const ThemeContext = createContext<T | undefined>(undefined);
  const themeCache = new WeakMap<object, { base: T; theme: T }>();

  function ThemeProvider({ theme, children }: { theme?: T; children?: ReactNode }) {
    return <ThemeContext value={theme}>{children}</ThemeContext>;
  }

  /** Returns the nearest provider's theme, with `overrides` merged into it. */
  function useTheme(overrides?: DeepPartial<T>): T {
    const base = useContext(ThemeContext) ?? defaultTheme;
    if (!overrides) return base;
    const cached = themeCache.get(overrides);
    if (cached?.base === base) return cached.theme;
    const theme = merge(base, overrides);
    themeCache.set(overrides, { base, theme });
    return theme;
  }

  function withTheme<P extends { theme?: T }>(Component: ComponentType<P>) {
    function Themed({ theme, ...props }: Omit<P, 'theme'> & { theme?: DeepPartial<T> }) {
      return <Component {...(props as unknown as P)} theme={useTheme(theme)} />;
    }
    return Themed;
  }

  return { ThemeContext, ThemeProvider, useTheme, withTheme };
}
