// The shop's tiles, which have a white caption at the bottom, and the images on its pages.
import { colours, glyph, place, rings, svg, words } from './brush.mjs';
import { kiruShape, logoShape } from './marks.mjs';
import { apps, coin, ground, online, phone, router, shadow, simCard, star } from './things.mjs';

const { teal, aqua, violet, mauve, yellow, night, white } = colours;

const tile = (width, height, stops, centre, ...content) =>
  svg(
    width,
    height,
    ground(width, height, ...stops),
    rings(...centre, [50, 85, 120, 155], white, 0.07, 16),
    ...content,
  );

const plain = phone(`${ground(90, 170, violet, night)}${place(21, 50, 0.5, logoShape(white))}`);

export const phonesTile = tile(
  370,
  300,
  ['#FF2A1F', '#8F0000'],
  [185, 120],
  place(84, 66, 0.95, phone(online), -10),
  place(206, 50, 0.95, plain, 10),
  place(136, 28, 1.1, phone(apps)),
  star(70, 60, 1.6),
  star(312, 74, 1.3, white),
);

export const simTile = tile(
  180,
  250,
  [aqua, '#00586A'],
  [90, 100],
  place(46, 38, 0.95, simCard, -6),
  star(150, 54, 1.2),
);

export const plansTile = tile(
  180,
  250,
  [violet, mauve],
  [90, 100],
  place(52, 34, 0.9, phone(online), -4),
  place(104, 100, 2.8, glyph('infinity', yellow, 2.5)),
  star(40, 56, 1.2, white),
);

export const accessoriesTile = tile(
  370,
  150,
  ['#C45500', '#8F3A00'],
  [290, 70],
  place(158, 38, 0.8, router),
  place(288, 44, 3, glyph('headphones', white, 1.8)),
);

export const routerPage = tile(
  390,
  240,
  [aqua, '#00586A'],
  [195, 110],
  shadow(195, 202, 240),
  place(90, 58, 1.4, router),
  place(165, 24, 2.5, glyph('wifi', white, 2)),
);

/** Header image for pages about plans and services. */
const page = (stops, ...content) =>
  svg(390, 200, ground(390, 200, ...stops), rings(195, 100, [50, 85, 120, 155], white, 0.07, 16), ...content);

export const planPage = page(
  [violet, mauve],
  place(150, 18, 0.95, phone(online), -4),
  place(216, 66, 2.8, glyph('infinity', yellow, 2.5)),
  star(112, 60, 1.4, white),
  star(306, 46, 1.6),
);

export const simPage = page(
  [aqua, '#00586A'],
  place(148, 34, 1.05, simCard, -6),
  star(112, 50, 1.4, white),
  star(286, 62, 1.6),
);

const light = (...content) => svg(390, 220, ground(390, 220, '#F4FAFB', '#DDF0F4'), ...content);

export const offerInAdvance = light(
  rings(270, 100, [60, 95, 130], teal, 0.07, 16),
  shadow(196, 200, 230),
  place(106, 62, 1.15, kiruShape),
  place(246, 30, 1, phone(apps), 6),
  coin(252, 60, 17),
  coin(224, 176, 14),
  star(356, 46, 1.5),
);

export const noCreditInAdvance = svg(
  160,
  130,
  coin(46, 84, 30),
  coin(92, 70, 36),
  coin(122, 102, 22),
  star(28, 34, 1.2),
  star(136, 24, 1),
);

export const phonePlaceholder = svg(
  208,
  208,
  '<rect x="64" y="24" width="80" height="160" rx="15" fill="#E2E5E9"/><rect x="70" y="30" width="68" height="148" rx="10" fill="#F4F4F4"/>',
  place(82, 82, 0.46, logoShape('#D3D7DC')),
);

/** Background of the selected card: a tick in the corner, where there is no text. */
export const chosenCard = svg(
  134,
  68,
  '<path fill="#009900" d="M102 0h28q4 0 4 4v28z"/>',
  `<path fill="none" stroke="${white}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round" d="M118 9.5l3.5 3.5 6-6.5"/>`,
);

export const magazine = svg(
  360,
  360,
  ground(360, 360, '#FF2A1F', mauve),
  rings(250, 230, [90, 130, 170, 210], white, 0.08, 16),
  words(28, 76, 48, white, 'Povești', 'și idei noi'),
  place(
    196,
    150,
    1,
    [
      `<rect width="130" height="172" rx="10" fill="${white}"/><rect x="14" y="14" width="102" height="66" rx="6" fill="${aqua}"/>`,
      `<circle cx="92" cy="36" r="10" fill="${yellow}"/><path fill="${teal}" d="M14 74V62l30-22 26 22 18-12 28 20v4q0 6-6 6H20q-6 0-6-6z"/>`,
      '<path stroke="#D5DAE0" stroke-width="8" stroke-linecap="round" d="M20 98h90M20 118h90M20 138h56"/>',
    ].join(''),
    8,
  ),
  shadow(110, 334, 150),
  place(42, 196, 1.15, kiruShape),
);
