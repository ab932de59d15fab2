const CAMERAS: Record<string, string> = {
  zefir:
    '<rect x="8" y="8" width="30" height="30" rx="9" fill="#0004"/><circle cx="17" cy="17" r="5.500"/><circle cx="29" cy="29" r="5.500"/>',
  kaleo:
    '<rect x="0" y="14" width="76" height="18" fill="#0004"/><circle cx="22" cy="23" r="6"/><circle cx="38" cy="23" r="6"/>',
  vantis: '<circle cx="38" cy="28" r="19" fill="#0004"/><circle cx="38" cy="28" r="9"/>',
  orvia: '<circle cx="17" cy="16" r="6"/><circle cx="17" cy="32" r="6"/><circle cx="17" cy="48" r="6"/>',
};

const SCREENS: Record<string, [string, string]> = {
  zefir: ['#00b0ca', '#5e2750'],
  kaleo: ['#fecb00', '#e60000'],
  vantis: ['#a8b400', '#007c92'],
  orvia: ['#eb9700', '#9c2aa0'],
};

const back = (maker: string, color: string) =>
  `<rect width="76" height="156" rx="13" fill="${color}" stroke="#0003" stroke-width="1.500"/>
  <rect width="76" height="156" rx="13" fill="url(#shine)"/>
  <g fill="#15171c" stroke="#fff5" stroke-width="1.500">${CAMERAS[maker]}</g>`;

const front = (color: string) =>
  `<rect width="76" height="156" rx="13" fill="#15171c" stroke="${color}" stroke-width="2"/>
  <rect x="4" y="4" width="68" height="148" rx="10" fill="url(#screen)"/>
  <circle cx="8" cy="118" r="46" fill="#fff" opacity=".12"/><circle cx="70" cy="34" r="34" fill="#fff" opacity=".12"/>
  <circle cx="38" cy="12" r="3" fill="#15171c"/>
  <text x="38" y="46" fill="#fff" font-family="sans-serif" font-size="19" text-anchor="middle">10:10</text>`;

const moveTo = (x: number, y: number, drawing: string) => `<g transform="translate(${x} ${y})">${drawing}</g>`;

/** Keyed by the folder in the image's path. */
export const VIEWS: Record<string, (maker: string, color: string) => string> = {
  '010': (maker, color) => moveTo(42, 18, back(maker, color)) + moveTo(92, 34, front(color)),
  '020': (...phone) => moveTo(66, 26, back(...phone)),
  '030': (_, color) => moveTo(66, 26, front(color)),
};

export function phonePicture(view: string, maker: string, color: string) {
  const [from, to] = SCREENS[maker];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="208" height="208" viewBox="0 0 208 208"><defs>
  <linearGradient id="screen" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
  <linearGradient id="shine" x1="0" y1="0" x2="1" y2="1"><stop stop-color="#fff" stop-opacity=".35"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/></linearGradient>
  </defs>${VIEWS[view](maker, color)}</svg>`;
}
