// Our own drawings: what no icon set has. Each is a whole svg text in the palette of the theme.

const red = '#E60000';
const teal = '#007C92';
const white = '#FFFFFF';
const night = '#282E45';

const svg = (width, height, content, more = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"${more}>${content}</svg>`;

/**
 * Runs from the top left to the bottom right corner of whatever shape it fills, because the
 * coordinates are fractions of that shape's box. The first stop has no offset, which counts as 0.
 */
const gradient = (id, from, to) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

const logo = (colour) =>
  svg(
    96,
    96,
    `<g fill="none" stroke="${colour}" stroke-width="12" stroke-linecap="round"><path d="M62 80a36 36 0 1 1 18-18"/><path d="m58 58 24 24"/></g>`,
  );
export const logoRed = logo(red);
export const logoWhite = logo(white);

export const dot = (colour) => svg(24, 24, `<circle cx="12" cy="12" r="8" fill="${colour}"/>`);

/**
 * The tip is at (16, 40), the middle of the lower edge, so that is the point to anchor when the
 * pin marks a place.
 */
export const marker = (colour) =>
  svg(
    32,
    40,
    `<path fill="${colour}" d="M16 0a16 16 0 0 0-16 16c0 11 16 24 16 24s16-13 16-24A16 16 0 0 0 16 0"/><circle cx="16" cy="16" r="6" fill="${white}"/>`,
  );

/**
 * The circle reaches from x 2 to x 22, so of the bands of 9, 6 and 9 it leaves 7, 6 and 7 visible
 * at the middle.
 */
export const flag = svg(
  24,
  24,
  `<clipPath id="a"><circle cx="12" cy="12" r="10"/></clipPath><g clip-path="url(#a)"><path fill="#002B7F" d="M0 0h9v24H0z"/><path fill="#FCD116" d="M9 0h6v24H9z"/><path fill="#CE1126" d="M15 0h9v24h-9z"/></g>`,
);

/**
 * A fragment without its own svg element, which `kiruFace` lays over the red disc. It is
 * symmetrical about x 60: the eyes are 13 to either side, at 47 and 73.
 */
const face = `<rect x="20" y="30" width="80" height="64" rx="30" fill="${white}"/><rect x="28" y="40" width="64" height="42" rx="20" fill="${night}"/><circle cx="47" cy="60" r="6" fill="#00B0CA"/><circle cx="73" cy="60" r="6" fill="#00B0CA"/>`;
export const kiruFace = svg(120, 120, `<circle cx="60" cy="60" r="60" fill="${red}"/>${face}`);
/**
 * The same text under another name, as are `tvLogo`, `tvLogoGrey` and `dawnline`: a change to
 * `kiruFace` shows in all of them.
 */
export const kiru = kiruFace;

/**
 * The id `a` can repeat because each scene is an image of its own. Pasted into one page, several
 * scenes would share it, and `url(#a)` would find the first gradient for all.
 */
const scene = (width, height, from, to) =>
  svg(width, height, `${gradient('a', from, to)}<path fill="url(#a)" d="M0 0h${width}v${height}H0z"/>`);

export const tvLogo = kiruFace;
export const tvLogoGrey = kiruFace;
export const dawnline = kiruFace;
export const visa = scene(48, 32, white, '#F4F4F4');
/**
 * `visaWhite` and `mastercard` hold the same string as `visa`, so editing that scene changes all
 * three.
 */
export const visaWhite = visa;
export const mastercard = visa;
export const cardChip = scene(40, 30, '#F6E3A1', '#D9B44A');
export const cardBackground = scene(320, 200, teal, night);
export const tvBanner = scene(360, 160, night, teal);
export const gameBanner = scene(360, 160, '#9C2AA0', '#5E2750');
export const discoverBanner = scene(360, 160, red, '#990000');
export const serviceBanner = scene(360, 160, teal, night);
export const mysteryBanner = scene(360, 160, '#5E2750', night);
export const netBanner = scene(360, 160, '#00B0CA', teal);
export const traveller = scene(360, 200, '#00B0CA', teal);
export const flexBackground = scene(360, 640, '#9C2AA0', night);
export const flexHeader = scene(360, 200, '#9C2AA0', red);
export const offerBackground = scene(360, 160, red, '#990000');
/**
 * With white at both ends the gradient is a plain white area.
 */
export const trayMiddle = scene(80, 60, white, white);
export const trayLeft = scene(140, 60, white, white);
export const trayRight = trayLeft;
export const wavesLight = scene(360, 640, white, '#F4F4F4');
export const wavesRed = scene(360, 640, red, '#990000');
export const wavesDark = scene(360, 640, '#333333', '#222222');
export const wavesDarkRed = scene(360, 640, '#990000', '#222222');
/** Lies over a picture, so that the header on top of it can be read. */
const overlay = (colour) =>
  svg(
    360,
    200,
    `<linearGradient id="a" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity=".9"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient><path fill="url(#a)" d="M0 0h360v200H0z"/>`,
  );
/**
 * The opacity falls from 0.9 at the top through 0.45 at y 100 to 0 at the lower edge, so the
 * overlay ends without a visible line.
 */
export const lightOverlay = overlay(white);
export const darkOverlay = overlay('#222222');
