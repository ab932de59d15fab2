import { useFonts } from 'expo-font';

export interface FontFace {
  file: number;
  names: string[];
  /**
   * Fonts whose bold text uses this file. Only for browsers: iOS finds the bold file of a font itself, and on Android,
   * bold text has to name that file's own font.
   */
  boldOf?: string[];
  /** Browsers load the other fonts when a text first uses them. */
  isNeededAtStart?: boolean;
  /** Loaded right after the first fonts, so that the font doesn't change while a screen slides in. */
  isNeededSoon?: boolean;
}

/** Whether the fonts have loaded or failed to load. After a failure, texts use the system's font. */
export function useFontFaces(faces: FontFace[]) {
  const [isLoaded, error] = useFonts(
    Object.fromEntries(faces.flatMap(({ file, names }) => names.map((name) => [name, file]))),
  );
  return isLoaded || error !== null;
}
