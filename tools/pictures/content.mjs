// Content images for the sandbox's dashboard: banners, tiles and cards with their titles.
import { colours, glyph, place, rings, svg, words } from './brush.mjs';
import { kiruShape, logoShape } from './marks.mjs';
import * as things from './things.mjs';

const { red, darkRed, teal, aqua, violet, mauve, yellow, night, white } = colours;
/**
 * `television` stays behind the `things.` prefix, because this module exports a picture of the
 * same name.
 */
const { ground, shadow, star, coin, phone, gift, apps, online } = things;

/** Title of one or two lines at the bottom left, with a smaller text below. */
const titled = (width, height, size, stops, centre, titles, text, ...content) => {
  // Margins follow the type size: at size 36 the text starts 27 from the left edge.
  const left = size * 0.75;
  // Baseline of the last title line. Without a smaller text it lies 0.75 of the size above the
  // lower edge, 180 - 27 = 153 for a tile. With one it rises to 1.5 sizes, 384 - 93 = 291 for a
  // banner, which leaves room for the text at about 339.
  const bottom = height - size * (text ? 1.5 : 0.75);
  // Later arguments cover earlier ones, so the words come last and stay on top of the drawings.
  // Titles of several lines grow upwards: `words` counts from the first line, so the start is
  // raised by 1.15 sizes for each further one.
  return svg(
    width,
    height,
    ground(width, height, ...stops),
    rings(
      ...centre,
      [1.6, 2.5, 3.4, 4.3].map((radius) => radius * size),
      white,
      0.07,
      size * 0.45,
    ),
    ...content,
    words(left, bottom - (titles.length - 1) * size * 1.15, size, white, ...titles),
    text ? words(left, height - size * 0.72, size * 0.52, white, text) : '',
  );
};

/**
 * The empty text selects the lower title baseline and adds no second line.
 */
const tile = (stops, title, ...content) => titled(366, 180, 36, stops, [290, 70], [title], '', ...content);
/**
 * The widest ring has a radius of 4.3 × 62, about 267, so around (560, 170) it is cut off by the
 * upper, right and lower edges.
 */
const banner = (stops, title, text, ...content) => titled(720, 384, 62, stops, [560, 170], [title], text, ...content);
const card = (stops, title, text, ...content) => titled(720, 720, 72, stops, [400, 300], [title], text, ...content);

export const club = tile(
  [violet, mauve],
  'Quorvel Club',
  shadow(300, 108, 100),
  place(254, 16, 0.8, gift(red, '#FF3A2A', yellow)),
  star(232, 40, 1.3),
  star(246, 86, 0.8, white),
);

/**
 * A fragment rather than an image, so that `games` and `bigGames` can place it at 0.8 and 1.5. The
 * question mark follows the gift to lie on its front; at scale 1.4 the 24-unit icon covers 33.6
 * units.
 */
const mysteryBox = `${gift(violet, '#B84CBC', yellow)}${place(43, 61, 1.4, glyph('question-mark', night, 3))}`;

export const games = tile(
  ['#3B4466', '#0E0E11'],
  'Mystery box',
  place(254, 16, 0.8, mysteryBox),
  star(232, 40, 1.3),
  star(246, 86, 0.8, white),
);

/**
 * `place` turns a drawing about its own origin, not its centre: 8 degrees swing the phone's lower
 * end to the left, so a new angle needs new coordinates too.
 */
export const shop = tile(
  ['#FF2A1F', '#B00000'],
  'Magazin',
  place(262, 26, 0.9, phone(apps), 8),
  place(196, 48, 0.76, things.shoppingBag(yellow, darkRed)),
  star(344, 26, 1.1),
);

export const services = tile(
  [aqua, teal],
  'Serviciile tale',
  place(196, 14, 0.62, things.television),
  place(316, 40, 0.5, phone(apps), 6),
);

/**
 * Calls `titled` directly, because none of the three shorthands has this format. At size 42 the
 * title's baseline is 384 - 63 = 321.
 */
export const bigGames = titled(
  366,
  384,
  42,
  ['#3B4466', '#0E0E11'],
  [184, 160],
  ['Mystery box'],
  'Joacă și câștigă',
  shadow(184, 246, 200),
  place(94, 50, 1.5, mysteryBox),
  coin(316, 212, 18),
  coin(52, 196, 14),
  star(56, 74, 2),
  star(322, 92, 1.5, white),
);

/**
 * Laid out for the 720 × 384 banner, and kept as a list because `banner` takes its pieces as
 * separate arguments.
 */
const flexible = [place(468, 84, 1.45, phone(online), -8), place(584, 48, 1.65, phone(apps), 8), star(436, 60, 2.2)];
export const flex = banner([red, mauve], 'Quorvel Flex', 'Abonamentul fără contract', ...flexible);
/**
 * Reuses the banner's drawings on a larger canvas, joined into one group and moved by (20, 16).
 */
export const flexLanding = titled(
  750,
  413,
  64,
  [red, mauve],
  [580, 180],
  ['Quorvel Flex'],
  'Abonamentul fără contract',
  place(20, 16, 1, flexible.join('')),
);

/**
 * The order sets the depth: the SIM card lies behind Kiru's shadow, and Kiru covers both where
 * they overlap.
 */
export const join = banner(
  [violet, mauve],
  'Vino la Quorvel',
  'Cu numărul tău cu tot',
  place(618, 78, 0.95, things.simCard, 10),
  shadow(552, 232, 170),
  place(460, 30, 1.6, kiruShape),
  place(318, 44, 1, things.bubble('07…', 40, violet)),
);

export const television = banner(
  [night, '#0E0E11'],
  'Quorvel TV',
  'Filmele tale, oriunde',
  place(366, 44, 1.25, things.television),
  place(640, 116, 0.9, phone(apps), 6),
);

export const internet = banner(
  [aqua, '#00586A'],
  'Fibră de 1 Gbps',
  'În tot apartamentul',
  place(470, 34, 1.15, things.house),
  place(390, 152, 0.8, things.router),
  place(412, 66, 3.2, glyph('wifi', white, 2)),
);

/**
 * The round caps lengthen each dash of 3 by 2.5 at both ends, so the trail shows marks of 8 with
 * gaps of 11.
 */
export const roaming = card(
  ['#35C3D6', '#00586A'],
  'În vacanță?',
  'Vezi ofertele de roaming',
  `<circle cx="560" cy="150" r="62" fill="${yellow}"/>`,
  things.cloud(70, 90, 2.2),
  things.cloud(470, 230, 1.8),
  `<path fill="none" stroke="${white}" stroke-width="5" stroke-dasharray="3 16" stroke-linecap="round" d="M-10 330C90 220 230 170 330 150"/>`,
  place(326, 74, 4, glyph('plane-filled', red), 4),
  shadow(370, 540, 380),
  place(170, 262, 2.3, kiruShape),
  place(424, 364, 2.4, things.suitcase),
);

/**
 * `phone` takes the drawing for its screen. The logo is 96 × 0.5 = 48 wide, so x 21 centres it on
 * the 90-wide ground. The upright phone comes last and overlaps the tilted ones.
 */
export const phones = card(
  ['#FF2A1F', '#8F0000'],
  'Telefoane noi',
  'În rate fără dobândă',
  place(150, 130, 2.2, phone(online), -10),
  place(420, 96, 2.2, phone(`${ground(90, 170, violet, night)}${place(21, 50, 0.5, logoShape(white))}`), 10),
  place(270, 78, 2.5, phone(apps)),
  star(120, 96, 3),
  star(640, 130, 2.4, white),
);

/** The app shows the recommended plan on the lower half. */
export const recommended = svg(
  720,
  720,
  ground(720, 720, violet, mauve),
  rings(360, 220, [115, 180, 245, 310], white, 0.07, 32),
  place(262, 40, 2, phone(online), -4),
  place(400, 170, 6, glyph('infinity', yellow, 2.5)),
  star(170, 120, 3),
  star(580, 110, 2.4, white),
);

export const plans = card(
  [violet, mauve],
  'Abonamente',
  'Găsește-l pe cel potrivit',
  place(256, 78, 2.5, phone(online), -4),
  place(420, 250, 7, glyph('infinity', yellow, 2.5)),
  star(150, 130, 3),
  star(610, 150, 2.4, white),
);

/**
 * The two rectangles of the phone turn about the centre they share, (179, 198): 152 + 54 / 2 and
 * 150 + 96 / 2. If one is moved, the other and both pivots must follow, or the screen no longer
 * sits straight in its case.
 */
export const winter = svg(
  358,
  286,
  '<defs><linearGradient id="a" x1="0" x2="0" y1="0" y2="1"><stop offset="0" stop-color="#5e2750"/><stop offset="1" stop-color="#00b0ca"/></linearGradient></defs>',
  '<path fill="url(#a)" d="M0 0h358v286H0z"/>',
  '<circle cx="276" cy="66" r="26" fill="#fecb00"/>',
  '<path fill="#fff" fill-opacity=".55" d="M0 210 96 96l74 88 52-60 136 150v12H0z"/>',
  '<path fill="#fff" d="M0 286v-52l118-70 86 58 70-38 84 60v42z"/>',
  '<path fill="#fff" d="m96 96 24 29-14-5-10 12-9-12-13 3z"/>',
  '<g fill="#fff"><circle cx="40" cy="60" r="4"/><circle cx="120" cy="40" r="3"/><circle cx="190" cy="74" r="4"/><circle cx="320" cy="130" r="3"/><circle cx="60" cy="130" r="3"/></g>',
  '<rect width="54" height="96" x="152" y="150" fill="#333" rx="8" transform="rotate(-10 179 198)"/>',
  '<rect width="46" height="80" x="156" y="158" fill="#e60000" rx="3" transform="rotate(-10 179 198)"/>',
);
