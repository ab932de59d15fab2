import { Asset } from 'expo-asset';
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
  const fonts = faces.flatMap(({ file, names }) => {
    // One asset for all names, because each copies the file on Android, and would damage it while others read it.
    const asset = Asset.fromModule(file);
    return names.map((name) => [name, asset]);
  });
  const [isLoaded, error] = useFonts(Object.fromEntries(fonts));
  return isLoaded || error !== null;
}
