import { useFonts } from 'expo-font';

export interface FontFace {
  file: number;
  names: string[];
  /** Names whose bold texts it draws; the phones see that from the file itself. */
  boldOf?: string[];
  /** A browser fetches the others when a text first asks for them. */
  isNeededAtStart?: boolean;
  /** Comes by itself once those are there: a text that moves in mustn't change its letters on the way. */
  isNeededSoon?: boolean;
}

/** Whether text can be drawn: the faces have loaded, or won't, and then the system's font takes their place. */
export function useFontFaces(faces: FontFace[]) {
  const [isLoaded, error] = useFonts(
    Object.fromEntries(faces.flatMap(({ file, names }) => names.map((name) => [name, file]))),
  );
  return isLoaded || error !== null;
}
