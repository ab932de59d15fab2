import { readFileSync } from 'node:fs';
import type { Font } from 'harfbuzzjs';
import type { View } from '../viewTree.ts';

const FOLDER = 'App/Theme/Fonts';

/** Distances from the baseline to the top and the bottom of a line, in parts of the font size. All fonts have the same. */
export const [ASCENT, DESCENT] = [1.011, 0.353];
/** On Android, these apply to the top of a text's first line and the bottom of its last one. */
export const [FIRST_ASCENT, LAST_DESCENT] = [1.055, 0.278];

export function findFont({ fontFamily = '', fontWeight = '' }: View['props']) {
  if (/ExB/.test(fontFamily)) return 'QuorvelExB-Regular';
  if (/Lt/.test(fontFamily)) return 'QuorvelLt-Regular';
  return /Bold/.test(fontFamily) || /bold|[6-9]00/.test(fontWeight) ? 'QuorvelRg-Bold' : 'QuorvelRg-Regular';
}

/** Returns a function that measures a word, in parts of the font size. */
export async function loadFonts() {
  const harfbuzz = await import('harfbuzzjs');
  const fonts = new Map<string, Font>();
  const widths = new Map<string, number>();
  function loadFont(name: string) {
    const font = new harfbuzz.Font(new harfbuzz.Face(new harfbuzz.Blob(readFileSync(`${FOLDER}/${name}.ttf`))));
    fonts.set(name, font);
    return font;
  }
  function measure(word: string, font: string) {
    const buffer = new harfbuzz.Buffer();
    buffer.addText(word);
    buffer.guessSegmentProperties();
    harfbuzz.shape(fonts.get(font) ?? loadFont(font), buffer);
    return buffer.getGlyphPositions().reduce((sum, { xAdvance = 0 }) => sum + xAdvance, 0) / 1000;
  }
  return (word: string, font: string) => {
    const key = `${font} ${word}`;
    const width = widths.get(key) ?? measure(word, font);
    widths.set(key, width);
    return width;
  };
}
