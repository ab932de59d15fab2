/*
 * Draws the logo, the robin Kiru and a set of small marks and icons as SVG text. Fragments such as
 * `logoShape` and `kiruShape` have no svg element of their own, so `place` can scale them into
 * other pictures, while the exports built with `svg` are complete images. Constants are drawn once
 * as the module loads, which is why the parts they use stand above them; the functions draw anew
 * for the colours or the face they are given. Each gradient and clip takes its id from one counter
 * in brush.mjs, so the ids in the result depend on the order of the calls.
 */
import { clipped, colours, glyph, place, rings, shaded, svg, word, words } from './brush.mjs';

const { teal, aqua, orange, yellow, night, white } = colours;

/** 96 × 96: the waves of a transmitter, with the tail of a Q. */
export const logoShape = (colour) =>
  `<g fill="none" stroke="${colour}" stroke-width="10" stroke-linecap="round"><path d="M59 76A32 32 0 1 1 76 59"/><path d="M48 62a16 16 0 1 1 16-16"/><path d="m61 61 19 19"/></g>`;

export const logo = (colour) => svg(96, 96, logoShape(colour));

/** With a margin, because the splash screen enlarges the logo to half of the screen. */
export const splashLogo = (colour) => svg(240, 240, place(60, 60, 1.25, logoShape(colour)));

/**
 * Attributes to be spliced into a tag, not an element.
 */
const line = `fill="none" stroke="${night}" stroke-width="4.5" stroke-linecap="round"`;
/**
 * The highlight is shifted to the upper right in either eye, so both look in the same direction.
 */
const openEye = (x) =>
  `<circle cx="${x}" cy="60" r="8.5" fill="${night}"/><circle cx="${x + 3}" cy="57" r="3" fill="${white}"/>`;
/**
 * An arch 16 wide around `x`. The control point is 10 above the ends, but the curve rises only
 * half as far, from y 63 to 58.
 */
const closedEye = (x) => `<path ${line} d="M${x - 8} 63q8-10 16 0"/>`;
/**
 * The two halves share the corners (50, 70) and (70, 70), so they have to be moved together.
 */
const beak = `<path fill="${yellow}" d="M50 70q10-7 20 0-4 4-10 4t-10-4z"/><path fill="${orange}" d="M50 70q4 12 10 12t10-12q-10 5-20 0z"/>`;
const whistle = `<path fill="${orange}" d="M51 74q1-9 9-9t9 9q-1 9-9 9t-9-9z"/><circle cx="60" cy="75" r="4" fill="#7A3E00"/>`;

const FACES = {
  awake: [openEye(43), openEye(77), beak],
  smiling: [closedEye(43), closedEye(77), beak],
  winking: [openEye(43), closedEye(77), beak],
  whistling: [openEye(43), openEye(77), whistle],
};

/** Kiru is a robin. 120 × 120, without a background. */
const kiruWith = (face) =>
  [
    '<path fill="#007C92" d="M56 20C50 12 52 5 60 2c-1 4 0 6 2 8 2-4 7-6 11-4-4 3-6 8-7 14z"/>',
    clipped(
      '<circle cx="60" cy="66" r="50"/>',
      [
        shaded([aqua, teal], (fill) => `<path fill="${fill}" d="M0 0h120v120H0z"/>`),
        '<ellipse cx="60" cy="112" rx="42" ry="34" fill="#E3EEF2"/>',
        shaded(
          ['#FF3A2A', '#D60000'],
          (fill) =>
            `<path fill="${fill}" d="M60 38C70 24 102 28 102 62c0 26-20 40-42 40S18 88 18 62C18 28 50 24 60 38z"/>`,
        ),
        '<path fill="#006273" d="M2 62c14 2 20 16 14 40L0 104zM118 62c-14 2-20 16-14 40l16 2z"/>',
      ].join(''),
    ),
    `<g fill="${white}" fill-opacity=".18"><circle cx="31" cy="74" r="6"/><circle cx="89" cy="74" r="6"/></g>`,
    place(52, 17.5, 0.17, logoShape(white)),
    ...FACES[face],
  ].join('');
/**
 * One string for all pictures that show Kiru, with the same gradient and clip ids wherever it is
 * placed.
 */
export const kiruShape = kiruWith('awake');

/**
 * The face must be a key of `FACES`; another name leaves nothing to spread and throws.
 */
export const kiru = (face = 'awake') => svg(120, 120, kiruWith(face));
/**
 * The note is 24 × 1.2 = 28.8 wide and ends at 118.8, just inside the image.
 */
export const kiruWhistling = svg(120, 120, kiruWith('whistling'), place(90, 2, 1.2, glyph('music', night, 2)));
/**
 * Scaled to 102 units, Kiru is centred by the offset 9, since 9 + 51 = 60. The clip keeps the
 * drawing within the disc.
 */
export const kiruOnDisc = svg(
  120,
  120,
  '<circle cx="60" cy="60" r="60" fill="#E3EEF2"/>',
  clipped('<circle cx="60" cy="60" r="60"/>', place(9, 14, 0.85, kiruShape)),
);

/**
 * The rings are centred near the lower right rim and would run past the disc, so they are clipped
 * to its circle. The icon is 48 wide at scale 2, and 24 on both axes centres it in 96. `glyph`
 * throws for an unknown name.
 */
export function disc(name, [from, to]) {
  const ground = shaded([from, to], (fill) => `<circle cx="48" cy="48" r="46" fill="${fill}"/>`, [0, 0, 1, 1]);
  const pattern = clipped('<circle cx="48" cy="48" r="46"/>', rings(82, 84, [26, 44], white, 0.1, 8));
  return svg(96, 96, ground, pattern, place(24, 24, 2, glyph(name, white)));
}

export const dot = (colour) =>
  svg(
    24,
    24,
    `<circle cx="12" cy="12" r="10" fill="${colour}" fill-opacity=".2"/><circle cx="12" cy="12" r="6" fill="${colour}"/>`,
  );

/**
 * The logo shrinks to 96 × 0.125 = 12 units, so the offset 10 centres it on (16, 16), in the white
 * circle. The tip of the pin is at (16, 39).
 */
export const marker = (colour) =>
  svg(
    32,
    40,
    `<path fill="${colour}" d="M16 1A15 15 0 0 0 1 16c0 10 15 23 15 23s15-13 15-23A15 15 0 0 0 16 1"/>`,
    `<circle cx="16" cy="16" r="9" fill="${white}"/>`,
    place(10, 10, 0.125, logoShape(colour)),
  );

/**
 * Between x 2 and x 22, the extent of the circle, the bands show almost equal widths: 6.7, 6.6 and
 * 6.7.
 */
export const flag = svg(
  24,
  24,
  clipped(
    '<circle cx="12" cy="12" r="10"/>',
    '<path fill="#002B7F" d="M0 0h8.700v24H0z"/><path fill="#FCD116" d="M8.7 0h6.600v24H8.700z"/><path fill="#CE1126" d="M15.3 0H24v24h-8.700z"/>',
  ),
);

/** Card schemes appear as plain text instead of their logos. */
export function wordmark(colour, ...lines) {
  const size = 12;
  const drawn = lines.map((line) => word(line, size, colour));
  // Rounded up with 2 to spare, so the widest line keeps at least 1 on either side: a width of
  // 30.4 gives 33. At least one line is required, because the maximum of none is -Infinity.
  const width = Math.ceil(Math.max(...drawn.map((line) => line.width))) + 2;
  const content = drawn.map((line, index) => place((width - line.width) / 2, 10 + index * 9, 1, line.drawing));
  // The lines are 9 apart, so two lines have baselines at 10 and 19 in a height of 21.
  return svg(width, 3 + 9 * lines.length, ...content);
}

/**
 * `text` is the colour of the letters, not their wording. The logo takes 96 × 0.66, about 63
 * units, and the letters start right after it at 64.
 */
export const tvLogo = (colour, text) =>
  svg(132, 64, place(0, 0, 0.66, logoShape(colour)), words(64, 47, 48, text, 'TV'));

/** Drawn in the style of the icon set, which has no such icon. */
export const setTopBox = (colour) =>
  svg(
    24,
    24,
    `<g fill="none" stroke="${colour}" stroke-width="1.5" stroke-linecap="round">`,
    '<rect x="3" y="8" width="18" height="8" rx="2"/><path d="M6.5 12h5M6 16v1.5M18 16v1.5"/></g>',
    `<g fill="${colour}"><circle cx="15" cy="12" r="1"/><circle cx="18" cy="12" r="1"/></g>`,
  );

/** Icon of a partner's app: the sun on the horizon. */
export const dawnline = svg(
  48,
  48,
  shaded(['#5E2750', '#EB5F00', yellow], (fill) => `<rect width="48" height="48" rx="11" fill="${fill}"/>`),
  `<path fill="${white}" d="M12 32a12 12 0 0 1 24 0z"/>`,
  `<path stroke="${white}" stroke-width="2.5" stroke-linecap="round" d="M8 37h32M24 10v5M10.5 16.500l3 3M37.5 16.500l-3 3"/>`,
);

/**
 * The last argument turns the gradient from vertical to diagonal.
 */
export const cardChip = svg(
  40,
  30,
  shaded(['#F6E3A1', '#D9B44A'], (fill) => `<rect width="40" height="30" rx="6" fill="${fill}"/>`, [0, 0, 1, 1]),
  '<path fill="none" stroke="#A5832B" stroke-width="1.2" d="M0 10h12v10H0M40 10H28v10h12M12 10V8q0-4 4-4h8q4 0 4 4v14q0 4-4 4h-8q-4 0-4-4zM20 4V0M20 30v-4"/>',
);

export const cvv = (colour, accent) =>
  svg(
    24,
    24,
    `<path fill="none" stroke="${colour}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round" d="M3 8a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3zM3 10h18"/>`,
    `<g fill="${accent}"><circle cx="12" cy="14.5" r="1.1"/><circle cx="15" cy="14.5" r="1.1"/><circle cx="18" cy="14.5" r="1.1"/></g>`,
  );
