// Objects for the illustrations.
import { clipped, colours, glyph, place, shaded, word } from './brush.mjs';
import { logoShape } from './marks.mjs';

const { red, darkRed, teal, violet, mauve, orange, yellow, night, white } = colours;

export const ground = (width, height, ...stops) =>
  shaded(stops, (fill) => `<path fill="${fill}" d="M0 0h${width}v${height}H0z"/>`, [0, 0, 1, 1]);

export const shadow = (x, y, width) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${width / 16}" fill-opacity=".18"/>`;

export const star = (x, y, size, colour = yellow) =>
  place(x, y, size, `<path fill="${colour}" d="M0-10Q1.5-1.5 10 0 1.5 1.5 0 10-1.5 1.5-10 0-1.5-1.5 0-10z"/>`);

export const coin = (x, y, radius) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${orange}"/><circle cx="${x - radius * 0.08}" cy="${y - radius * 0.08}" r="${radius * 0.88}" fill="${yellow}"/>${place(x - radius * 0.56, y - radius * 0.56, radius / 86, logoShape(orange))}`;

export const cloud = (x, y, size, opacity = 0.9) =>
  place(
    x,
    y,
    size,
    `<path fill="${white}" fill-opacity="${opacity}" d="M14 30a12 12 0 0 1-1-24A17 17 0 0 1 45 4a13 13 0 0 1 7 26z"/>`,
  );

/** 90 × 170. `screen` is drawn on its 78 × 158 display. */
export const phone = (screen) =>
  [
    `<rect width="90" height="170" rx="17" fill="${night}"/>`,
    clipped('<rect x="5" y="5" width="80" height="160" rx="12"/>', screen),
    `<rect x="33" y="10" width="24" height="6" rx="3" fill="${night}"/>`,
  ].join('');

export const gamepad = [
  `<path fill="${white}" d="M44 0h72c30 0 44 30 44 62 0 34-26 44-42 20-4-6-8-8-14-8H56c-6 0-10 2-14 8C26 106 0 96 0 62 0 30 14 0 44 0z"/>`,
  `<path fill="${night}" d="M38 20h10v11h11v10H48v11H38V41H27V31h11z"/>`,
  `<circle cx="117" cy="22" r="6.5" fill="${red}"/><circle cx="117" cy="50" r="6.5" fill="${teal}"/><circle cx="103" cy="36" r="6.5" fill="${yellow}"/><circle cx="131" cy="36" r="6.5" fill="${violet}"/>`,
  '<path stroke="#CCC" stroke-width="5" stroke-linecap="round" d="M72 36h4M84 36h4"/>',
].join('');

/** 120 × 110 */
export const gift = (box, lid, ribbon) =>
  [
    `<path fill="none" stroke="${ribbon}" stroke-width="9" d="M60 30C42-4 18 2 26 18c4 8 18 11 34 12zM60 30C78-4 102 2 94 18c-4 8-18 11-34 12z"/>`,
    `<rect x="6" y="48" width="108" height="64" rx="8" fill="${box}"/><rect y="28" width="120" height="28" rx="7" fill="${lid}"/>`,
    `<path fill="${ribbon}" d="M50 28h20v84H50z"/><path fill-opacity=".12" d="M6 56h108v7H6z"/>`,
  ].join('');

export const suitcase = [
  `<path fill="none" stroke="${night}" stroke-width="5" d="M24 14V4h20v10"/>`,
  `<rect y="12" width="68" height="56" rx="9" fill="${red}"/><path fill="${darkRed}" d="M14 12h7v56h-7zM47 12h7v56h-7z"/>`,
  `<circle cx="34" cy="34" r="7" fill="${yellow}"/>`,
].join('');

export const apps = [
  `<path fill="${white}" d="M0 0h90v170H0z"/>`,
  shaded(['#FF2A1F', red], (fill) => `<path fill="${fill}" d="M0 0h90v56H0z"/>`),
  place(33, 24, 0.25, logoShape(white)),
  `<g fill="#EBEBEB"><rect x="13" y="66" width="64" height="22" rx="6"/><rect x="13" y="94" width="64" height="22" rx="6"/><rect x="13" y="122" width="64" height="22" rx="6"/></g>`,
  `<circle cx="25" cy="77" r="6" fill="${red}"/><circle cx="25" cy="105" r="6" fill="${teal}"/><circle cx="25" cy="133" r="6" fill="${violet}"/>`,
].join('');

export const online = [
  ground(90, 170, white, '#D9F1F5'),
  place(15, 50, 2.5, glyph('wifi', teal, 2)),
  `<rect x="23" y="120" width="44" height="10" rx="5" fill="${red}"/>`,
].join('');

/** 100 × 130 */
export const simCard = [
  `<path fill="${white}" d="M10 0h56l34 34v86q0 10-10 10H10q-10 0-10-10V10Q0 0 10 0z"/>`,
  `<rect x="24" y="56" width="52" height="50" rx="9" fill="${yellow}"/>`,
  `<path fill="none" stroke="${orange}" stroke-width="3" d="M24 73h16v16H24M76 73H60v16h16M40 56v50M60 56v50"/>`,
].join('');

/** 110 × 130 */
export const shoppingBag = (colour, shade) =>
  [
    `<path fill="none" stroke="${shade}" stroke-width="6" stroke-linecap="round" d="M35 44V24a20 20 0 0 1 40 0v20"/>`,
    `<path fill="${colour}" d="M10 34h90l10 88q0 8-8 8H8q-8 0-8-8z"/>`,
    `<g fill="${shade}"><circle cx="35" cy="48" r="4"/><circle cx="75" cy="48" r="4"/></g>`,
    place(31, 62, 0.5, logoShape(shade)),
  ].join('');

/** 240 × 160 */
export const television = [
  `<path stroke="${night}" stroke-width="8" stroke-linecap="round" d="m70 142-14 16M170 142l14 16"/>`,
  `<rect width="240" height="146" rx="12" fill="${night}"/>`,
  clipped(
    '<rect x="7" y="7" width="226" height="132" rx="7"/>',
    [
      shaded([mauve, '#F0715C', yellow], (fill) => `<path fill="${fill}" d="M0 0h240v146H0z"/>`),
      `<circle cx="170" cy="84" r="26" fill="#FFF3C4"/>`,
      `<path fill="${mauve}" d="M0 146v-36l52-34 44 34 38-20 50 30 56-22v48z"/>`,
    ].join(''),
  ),
  `<circle cx="120" cy="73" r="28" fill="${white}" fill-opacity=".92"/><path fill="${red}" d="M111 58.500v29l25-14.500z"/>`,
].join('');

/** 150 × 100 */
export const router = [
  `<path stroke="${night}" stroke-width="7" stroke-linecap="round" d="M24 62 14 12M126 62l10-50"/>`,
  `<rect y="56" width="150" height="42" rx="14" fill="${white}"/><path fill="#D5DCE0" d="M0 80h150v4q0 14-14 14H14Q0 98 0 84z"/>`,
  `<g fill="${teal}"><circle cx="24" cy="69" r="4"/><circle cx="39" cy="69" r="4"/></g><circle cx="54" cy="69" r="4" fill="${red}"/>`,
].join('');

/** 180 × 170 */
export const house = [
  `<path fill="${white}" d="M22 70 90 14l68 56v92q0 8-8 8H30q-8 0-8-8z"/>`,
  `<path fill="none" stroke="${red}" stroke-width="16" stroke-linecap="round" stroke-linejoin="round" d="M10 80 90 14l80 66"/>`,
  `<path fill="${night}" d="M100 170v-46q0-6 6-6h22q6 0 6 6v46z"/><rect x="44" y="92" width="36" height="36" rx="5" fill="${yellow}"/>`,
  `<path stroke="${white}" stroke-width="4" d="M62 92v36M44 110h36"/>`,
].join('');

/** Speech bubble that points to the lower left. */
export const bubble = (text, size, colour) => {
  const { width, drawing } = word(text, size, colour);
  const [w, h] = [width + size * 1.6, size * 2];
  return `<path fill="${white}" d="M${h / 2} 0h${w - h}a${h / 2} ${h / 2} 0 0 1 0 ${h}H${h * 0.9}L${h * 0.3} ${h * 1.3}V${h * 0.95}A${h / 2} ${h / 2} 0 0 1 ${h / 2} 0z"/>${place(size * 0.8, size * 1.36, 1, drawing)}`;
};
