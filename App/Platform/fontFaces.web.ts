import { useEffect, useState } from 'react';
import type { FontFace as Face } from './fontFaces';

let loading: Promise<unknown> | undefined;

function load(faces: Face[]) {
  const loadsAtStart: Promise<unknown>[] = [];
  const facesNeededSoon: FontFace[] = [];
  for (const { file, names, boldOf = [], isNeededAtStart, isNeededSoon } of faces) {
    // A font that is declared for all weights never gets synthetic bold.
    const declareFont = (name: string, weight: string) => {
      const face = new FontFace(name, `url(${file})`, { weight });
      document.fonts.add(face);
      return face;
    };
    const hasSeparateBold = (name: string) => faces.some((other) => other.boldOf?.includes(name));
    const [face] = names.map((name) => declareFont(name, hasSeparateBold(name) ? '1 599' : '1 1000'));
    for (const name of boldOf) declareFont(name, '600 1000');
    if (isNeededAtStart) loadsAtStart.push(face.load());
    if (isNeededSoon) facesNeededSoon.push(face);
  }
  const loadedAtStart = Promise.allSettled(loadsAtStart);
  loadedAtStart.then(() => Promise.allSettled(facesNeededSoon.map((face) => face.load())));
  return loadedAtStart;
}

export function useFontFaces(faces: Face[]) {
  const [isReady, setReady] = useState(false);
  loading ??= load(faces); // load them while the first frame renders
  useEffect(() => {
    loading?.then(() => setReady(true));
  }, []);
  return isReady;
}
