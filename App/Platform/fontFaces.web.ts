import { useEffect, useState } from 'react';
import type { FontFace as Face } from './fontFaces';

let loading: Promise<unknown> | undefined;

function load(faces: Face[]) {
  const first: Promise<unknown>[] = [];
  const next: FontFace[] = [];
  for (const { file, names, boldOf = [], isNeededAtStart, isNeededSoon } of faces) {
    // A font that is declared for all weights never gets synthetic bold.
    const declare = (name: string, weight: string) => {
      const face = new FontFace(name, `url(${file})`, { weight });
      document.fonts.add(face);
      return face;
    };
    const isRegularOf = (name: string) => faces.some((other) => other.boldOf?.includes(name));
    const [face] = names.map((name) => declare(name, isRegularOf(name) ? '1 599' : '1 1000'));
    for (const name of boldOf) declare(name, '600 1000');
    if (isNeededAtStart) first.push(face.load());
    if (isNeededSoon) next.push(face);
  }
  const start = Promise.allSettled(first);
  start.then(() => Promise.allSettled(next.map((face) => face.load())));
  return start;
}

export function useFontFaces(faces: Face[]) {
  const [isReady, setReady] = useState(false);
  loading ??= load(faces); // load them while the first frame renders
  useEffect(() => {
    loading?.then(() => setReady(true));
  }, []);
  return isReady;
}
