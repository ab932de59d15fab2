/*
 * Composes finished SVG images for the app: dashboard tiles and cards, full-screen backgrounds,
 * headers and the tray's upper edge. Most start with a ground and faint rings, then add drawings
 * from things.mjs and words as outlines. Pieces are painted in the order of the arguments, so a
 * shadow goes before the thing that casts it, and words given early can be covered by later
 * drawings. Everything is built once while the module loads, so helpers such as `waves`, `screen`
 * and `side` must be declared before the images that call them.
 */
import { clipped, colours, glyph, place, rings, shaded, stretched, svg, words } from './brush.mjs';
import { kiruShape } from './marks.mjs';
import { apps, cloud, coin, gamepad, gift, ground, online, phone, shadow, star, suitcase } from './things.mjs';

const { red, darkRed, teal, aqua, violet, mauve, yellow, night, white } = colours;

// Tiles and cards of the dashboard. The title is part of the image, because the app adds no text.

export const gameTile = svg(
  360,
  184,
  ground(360, 184, violet, mauve),
  rings(290, 96, [70, 100, 130], white, 0.07, 14),
  words(22, 84, 34, white, 'Joacă', 'și câștigă'),
  shadow(274, 160, 124),
  place(204, 66, 0.84, gamepad, -8),
  coin(206, 40, 15),
  coin(340, 152, 11),
  star(316, 34, 1.3),
  star(196, 150, 0.8, white),
);

/**
 * The upright counterpart of `gameTile`, with positions of its own: a change to one does not reach
 * the other. The title's baselines are 76 and 76 + 48 × 1.15, about 131.
 */
export const gameCard = svg(
  352,
  384,
  ground(352, 384, violet, mauve),
  rings(176, 260, [110, 150, 190], white, 0.07, 18),
  words(28, 76, 48, white, 'Joacă', 'și câștigă'),
  shadow(180, 348, 200),
  place(76, 196, 1.35, gamepad, -8),
  coin(300, 176, 22),
  coin(54, 330, 16),
  star(306, 66, 2),
  star(46, 186, 1.3, white),
);

export const servicesTile = svg(
  360,
  184,
  ground(360, 184, aqua, teal),
  rings(290, 110, [70, 100, 130], white, 0.08, 14),
  words(22, 84, 34, white, 'Servicii', 'și bonusuri'),
  place(254, 30, 1, phone(apps), 10),
  place(208, 116, 0.5, gift(yellow, '#FFE27A', red)),
  star(332, 30, 1.2),
);

/**
 * Kiru and the shadow follow the phone, so they lie in front of it where they meet. The turn of 9
 * degrees swings the phone's lower end towards Kiru.
 */
export const discoverCard = svg(
  360,
  360,
  ground(360, 360, '#FF2A1F', '#B00000'),
  rings(180, 300, [130, 175, 220], white, 0.08, 20),
  words(28, 76, 48, white, 'Descoperă', 'ce e nou'),
  place(226, 160, 1.15, phone(apps), 9),
  shadow(126, 338, 170),
  place(42, 164, 1.45, kiruShape),
  star(206, 176, 1.6),
  star(326, 130, 1.2, white),
);

export const internetCard = svg(
  360,
  360,
  ground(360, 360, aqua, '#00586A'),
  rings(250, 230, [90, 130, 170, 210], white, 0.08, 16),
  words(28, 76, 48, white, 'Primești', 'internet'),
  place(196, 146, 1.25, phone(online), 8),
  shadow(104, 330, 150),
  place(34, 206, 1.1, gift(red, '#FF3A2A', yellow)),
  star(176, 186, 1.6),
  star(330, 120, 1.2, white),
);

/**
 * The question mark is placed on the image and not inside the gift's group, so both have to be
 * moved together. It is 24 × 2.1 = 50.4 wide and, from x 155, centred at about 180, the middle of
 * the card.
 */
export const mysteryCard = svg(
  360,
  360,
  ground(360, 360, mauve, night),
  rings(180, 250, [90, 130, 170, 210], white, 0.06, 16),
  words(28, 76, 48, white, 'Surpriza', 'te așteaptă'),
  shadow(180, 336, 220),
  place(84, 162, 1.6, gift(violet, '#B84CBC', yellow)),
  place(155, 250, 2.1, glyph('question-mark', night, 3)),
  star(60, 190, 1.8),
  star(306, 170, 1.4, white),
  star(324, 270, 1.1),
);

/**
 * The scenery is clipped to rounded corners, which stay transparent. Inside the clip the nearer,
 * darker hill comes last to cover the farther one. Kiru and the suitcase are drawn after the clip
 * and stand in front of everything.
 */
export const traveller = svg(
  360,
  190,
  clipped(
    '<rect width="360" height="190" rx="12"/>',
    [
      shaded(['#8EDDEA', '#E6F7FA'], (fill) => `<path fill="${fill}" d="M0 0h360v190H0z"/>`),
      `<circle cx="296" cy="48" r="24" fill="${yellow}"/>`,
      cloud(34, 32, 0.9),
      cloud(210, 66, 0.7),
      `<path fill="none" stroke="${white}" stroke-width="2.5" stroke-dasharray="2 8" stroke-linecap="round" d="M-4 118C50 70 120 66 160 52"/>`,
      place(156, 22, 1.7, glyph('plane-filled', red), 4),
      `<path fill="#9CC7A1" d="M0 190v-44c50-26 92-20 140 4s140 6 220-14v54z"/>`,
      `<path fill="${teal}" d="M0 190v-22c70-14 130 8 190 4s110-22 170-14v32z"/>`,
    ].join(''),
  ),
  shadow(196, 180, 150),
  place(120, 84, 0.8, kiruShape),
  place(208, 118, 0.86, suitcase),
);

/** Shown above the question whether to change roaming. */
export const departure = svg(
  120,
  120,
  '<circle cx="60" cy="60" r="58" fill="#E3F3F6"/>',
  clipped('<circle cx="60" cy="60" r="58"/>', `${cloud(4, 74, 0.8)}${cloud(74, 24, 0.6)}`),
  place(23, 22, 3.1, glyph('plane-departure', red)),
);

/** White, for a red background. */
export const television = svg(
  192,
  192,
  `<rect x="12" y="34" width="168" height="108" rx="10" fill="${white}"/>`,
  `<rect x="20" y="42" width="152" height="86" rx="4" fill="#282E45"/>`,
  shaded(
    [
      [white, 0.35],
      [white, 0.02],
    ],
    (fill) => `<path fill="${fill}" d="M24 42h90L62 128H24a4 4 0 0 1-4-4V46a4 4 0 0 1 4-4z"/>`,
    [0, 0, 1, 1],
  ),
  `<circle cx="168" cy="135" r="2.5" fill="${red}"/>`,
  `<path fill="${white}" d="M84 142h24v12h20a4 4 0 0 1 4 4v2H60v-2a4 4 0 0 1 4-4h20z"/>`,
);

/**
 * Each wave is filled down to the lower edge, so the three overlap and the colour deepens from
 * band to band: an opacity of 0.28 adds up to about 0.48 under two waves and 0.63 under three.
 */
const waves = (colour, opacity) =>
  [
    'M0 500C90 440 150 560 250 520S340 430 390 450V844H0z',
    'M0 620C110 560 170 680 270 640S350 570 390 580V844H0z',
    'M0 740C100 690 190 790 280 750S350 700 390 710V844H0z',
  ]
    .map((path) => `<path fill="${colour}" fill-opacity="${opacity}" d="${path}"/>`)
    .join('');

/**
 * The paths in `waves` end at x 390 and y 844, so this size and theirs have to change together.
 */
const screen = (...content) => svg(390, 844, ...content);

/**
 * The low opacity keeps the red faint: even where three waves overlap it reaches only about 0.12.
 */
export const wavesLight = screen(ground(390, 844, white, '#F4F4F4'), waves(red, 0.04));
export const wavesRed = screen(ground(390, 844, red, '#C00000'), waves(darkRed, 0.28));
export const wavesDark = screen(ground(390, 844, '#3A3A3A', '#222222'), waves('#000000', 0.16));
export const wavesDarkRed = screen(ground(390, 844, darkRed, '#4D0000'), waves('#000000', 0.16));

/** Background of the dashboard. */
export const greyGround = screen(
  shaded([white, '#F1F2F4', '#E9EBEE'], (fill) => `<path fill="${fill}" d="M0 0h390v844H0z"/>`),
  rings(390, 120, [120, 180, 240, 300], white, 0.7, 26),
);

/**
 * The ring centres are on the right and the left edge, so only the inner halves show.
 */
export const flexGround = screen(
  ground(390, 844, violet, mauve, night),
  rings(390, 90, [90, 150, 210, 270], white, 0.05, 28),
  rings(0, 760, [80, 140, 200], white, 0.05, 28),
);
export const flexHeader = svg(
  390,
  200,
  ground(390, 200, violet, mauve),
  rings(340, 60, [50, 90, 130, 170], white, 0.07, 20),
);

/**
 * A white disc over a teal one 2 units lower, which shows as a soft edge below. The icon measures
 * 24 × 0.9 = 21.6, and subtracting half of that, 10.8, centres it on the point given.
 */
const badge = (x, y, icon, colour) =>
  `<circle cx="${x}" cy="${y + 2}" r="17" fill="${teal}" fill-opacity=".16"/><circle cx="${x}" cy="${y}" r="17" fill="${white}"/>${place(x - 10.8, y - 10.8, 0.9, glyph(icon, colour, 2))}`;

/** The contents of an offer: internet, minutes, messages. The upper third is free for a dark title. */
export const offerHeader = svg(
  390,
  240,
  ground(390, 240, '#F4FBFC', '#C6E7ED'),
  rings(195, 190, [84, 120, 156, 192], teal, 0.06, 16),
  cloud(22, 104, 0.8),
  cloud(322, 116, 0.7),
  place(148, 114, 1.05, phone(online)),
  shadow(84, 232, 90),
  place(40, 136, 0.8, kiruShape),
  shadow(306, 232, 100),
  place(266, 158, 0.66, gift(red, '#FF3A2A', yellow)),
  badge(128, 124, 'phone', red),
  badge(266, 128, 'message', violet),
  coin(352, 214, 14),
  star(304, 140, 1.1),
  star(28, 164, 0.9, white),
);

/**
 * One clip rounds the corners of the ground and also cuts the rings, which reach past the right
 * and lower edges.
 */
export const cardGround = svg(
  320,
  200,
  clipped(
    '<rect width="320" height="200" rx="14"/>',
    `${ground(320, 200, teal, night)}${rings(290, 180, [60, 100, 140, 180], white, 0.06, 20)}`,
  ),
);

/** Overlay for the top of an image, so that its title is readable. */
export const headerOverlay = (colour) =>
  stretched(
    svg(
      390,
      214,
      shaded(
        [
          [colour, 0.92],
          [colour, 0.6],
          [colour, 0],
        ],
        (fill) => `<path fill="${fill}" d="M0 0h390v214H0z"/>`,
      ),
    ),
  );

// The top edge of the tray, in three parts that stretch to the screen's width in the ratio 1.1 : 1 : 1.1. The middle
// one has the notch for the assistant's circle.

/** Slightly smaller than the circle, so that there is no gap between them on any screen. */
export const notch = { shoulder: 13, radius: 32 };

/**
 * The sides are 124 wide and the middle 112, which is nearly the ratio 1.1 : 1. In these
 * proportions all three stretch alike, and the rounded corners keep their shape.
 */
const side = (path) => stretched(svg(124, 68, `<path fill="${white}" d="${path}"/>`));
export const trayLeft = side('M0 68V10A10 10 0 0 1 10 0h114v68z');
export const trayRight = side('M124 68V10a10 10 0 0 0-10-10H0v68z');
const { shoulder, radius } = notch;
/**
 * 56 is half of the middle part's width. The straight piece left on either side is 56 - 32 - 13 =
 * 11; shoulder and radius together must not exceed 56, or it turns negative.
 */
const flat = 56 - radius - shoulder;
/**
 * An unfinished arc command: the path below adds the end point, downwards for the left shoulder
 * and upwards for the right.
 */
const curve = `a${shoulder} ${shoulder} 0 0 1`;
/**
 * From (11, 0) the left shoulder leads to (24, 13), the half circle dips to y 45 and returns at
 * (88, 13), and the right shoulder ends at (101, 0), so that the last 11 reach 112. The notch arc
 * has the opposite sweep flag to the shoulders; with the same one it would bulge upwards.
 */
export const trayMiddle = stretched(
  svg(
    112,
    68,
    `<path fill="${white}" d="M0 0h${flat}${curve} ${shoulder} ${shoulder}a${radius} ${radius} 0 0 0 ${2 * radius} 0${curve} ${shoulder} ${-shoulder}h${flat}v68H0z"/>`,
  ),
);
