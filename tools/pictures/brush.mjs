import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { Blob, Buffer, Face, Font, shape } from 'harfbuzzjs';

const require = createRequire(import.meta.url);
const { icons } = require('@iconify-json/tabler/icons.json');
const letters = new Font(
  new Face(new Blob(readFileSync(require.resolve('@expo-google-fonts/nunito/800ExtraBold/Nunito_800ExtraBold.ttf')))),
);

export const colours = {
  red: '#E60000',
  darkRed: '#990000',
  teal: '#007C92',
  aqua: '#00B0CA',
  violet: '#9C2AA0',
  mauve: '#5E2750',
  orange: '#EB9700',
  yellow: '#FECB00',
  lemon: '#A8B400',
  green: '#428600',
  white: '#FFFFFF',
  grey: '#666666',
  dark: '#333333',
  night: '#282E45',
};

export const svg = (width, height, ...content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content.join('')}</svg>`;

/** Lets a screen stretch the image without keeping its aspect ratio. */
export const stretched = (picture) => picture.replace('<svg ', '<svg preserveAspectRatio="none" ');

/** Icon of the Tabler set, on a 24 × 24 grid. */
export function glyph(name, colour, thickness = 1.5) {
  if (!icons[name]) throw new Error(`The icon set has no "${name}"`);
  return icons[name].body
    .replaceAll('currentColor', colour)
    .replaceAll('stroke-width="2"', `stroke-width="${thickness}"`);
}

/** Arrow or close icon, enlarged to the size of the icons in the app's headers. */
export const headerGlyph = (name, colour) => svg(24, 24, place(-4.7, -4.7, 1.39, glyph(name, colour, 1.28)));

export const place = (x, y, scale, content, turn = 0) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${scale === 1 ? '' : ` scale(${scale})`}">${content}</g>`;

let gradients = 0;
/** Draws with a gradient of the given stops, from top to bottom by default. */
export function shaded(stops, draw, [x1, y1, x2, y2] = [0, 0, 0, 1]) {
  const id = `gradient${gradients++}`;
  const all = stops.map((stop, index) => {
    const [colour, opacity = 1] = [stop].flat();
    return `<stop offset="${index / (stops.length - 1)}" stop-color="${colour}"${opacity < 1 ? ` stop-opacity="${opacity}"` : ''}/>`;
  });
  return `<defs><linearGradient id="${id}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">${all.join('')}</linearGradient></defs>${draw(`url(#${id})`)}`;
}

export function clipped(area, content) {
  const id = `clip${gradients++}`;
  return `<defs><clipPath id="${id}">${area}</clipPath></defs><g clip-path="url(#${id})">${content}</g>`;
}

/** The rings of the logo, as a background pattern around a point. */
export const rings = (x, y, radii, colour, opacity, width = 10) =>
  `<g fill="none" stroke="${colour}" stroke-opacity="${opacity}" stroke-width="${width}">${radii
    .map((radius) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`)
    .join('')}</g>`;

/** Returns a line of text as outlines, and its width. */
export function word(text, size, colour) {
  const buffer = new Buffer();
  buffer.addText(text);
  buffer.guessSegmentProperties();
  shape(letters, buffer);
  const positions = buffer.getGlyphPositions();
  let x = 0;
  const outlines = buffer.getGlyphInfos().map(({ codepoint }, index) => {
    const outline = `<path transform="translate(${x})" d="${letters.glyphToPath(codepoint)}"/>`;
    x += positions[index].xAdvance;
    return outline;
  });
  const scale = size / 1000;
  return {
    width: x * scale,
    drawing: `<g fill="${colour}" transform="scale(${scale} ${-scale})">${outlines.join('')}</g>`,
  };
}

/** Several lines of text. `y` is the baseline of the first. */
export const words = (x, y, size, colour, ...lines) =>
  lines.map((line, index) => place(x, y + index * size * 1.15, 1, word(line, size, colour).drawing)).join('');
