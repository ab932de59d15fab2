import { useFonts } from 'expo-font';

export interface FontFace {
  file: number;
  names: string[];
  /** Fonts whose bold text uses this file. Only for browsers; phones read that from the file. */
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
