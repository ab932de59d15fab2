// Content images for the Flex plan.
import { colours, glyph, place, rings, svg, word, words } from './brush.mjs';
import { kiruShape } from './marks.mjs';
import * as things from './things.mjs';

const { red, darkRed, violet, mauve, yellow, night, white } = colours;
const { ground, shadow, star, phone, apps, online } = things;

/** Full-screen image. The app crops its edges, so the content is in the centre. */
const slide = (stops, titles, text, ...content) =>
  svg(
    430,
    932,
    ground(430, 932, ...stops),
    rings(215, 290, [120, 180, 240, 300, 360], white, 0.06, 30),
    ...content,
    words(64, 530, 38, white, ...titles),
    words(64, 540 + titles.length * 44, 19, white, ...text),
  );

/**
 * Two title lines have their baselines at 530 and about 574, and the text starts at 540 + 2 × 44 =
 * 628. The shadow comes before the phones, so that it stays behind both.
 */
export const flexSlideConcept = slide(
  [red, mauve, night],
  ['Abonament', 'fără contract'],
  ['Plătești luna aceasta.', 'Luna viitoare hotărăști din nou.'],
  shadow(215, 458, 250),
  place(92, 126, 1.75, phone(online), -8),
  place(206, 100, 1.95, phone(apps), 8),
  star(92, 110, 2.4),
  star(360, 500, 1.8, white),
);

export const flexSlideOffer = slide(
  [violet, mauve, night],
  ['Numărul tău', 'sau unul nou'],
  ['Plătești cu cardul,', 'iar SIM-ul vine acasă, gratuit.'],
  shadow(215, 458, 260),
  place(66, 174, 2.3, kiruShape),
  place(290, 240, 1.2, things.simCard, 10),
  place(190, 106, 1.2, things.bubble('07…', 40, red)),
  star(80, 150, 2.4),
);

/**
 * The ring centres lie on the right and the left edge, so half of each ring is cut off.
 */
export const flexListing = svg(
  430,
  932,
  ground(430, 932, red, mauve, night),
  rings(430, 90, [90, 150, 210, 270], white, 0.05, 28),
  rings(0, 800, [80, 140, 200], white, 0.05, 28),
);

/**
 * Has no background, so the white words and icons need a darker surface behind them. Text is
 * measured with `word` first, because outlines have no anchor to centre them by. Three columns of
 * 233 fill 699 of the 700 units; a fourth would fall outside, and a line that is too long is
 * neither wrapped nor shrunk.
 */
const reasons = (headline, ...three) =>
  svg(
    700,
    330,
    place((700 - word(headline, 44, white).width) / 2, 52, 1, word(headline, 44, white).drawing),
    ...three.map(([icon, ...lines], position) =>
      place(
        position * 233,
        96,
        1,
        [
          `<circle cx="117" cy="62" r="58" fill="${white}" fill-opacity=".14"/>`,
          place(69, 14, 4, glyph(icon, white, 1.5)),
          ...lines.map((line, row) => {
            // Measured line by line, so that captions of unequal length are each centred in the
            // column.
            const { width, drawing } = word(line, 28, white);
            return place(117 - width / 2, 162 + row * 34, 1, drawing);
          }),
        ].join(''),
      ),
    ),
  );

/**
 * The icon's name comes first, then the caption lines. A name that the icon set lacks makes
 * `glyph` throw while the module loads.
 */
const NO_CONTRACT = ['file-off', 'Fără', 'contract'];
const BY_CARD = ['credit-card', 'Plată lunară', 'cu cardul'];
export const flexReasons = reasons('Tu alegi, lună de lună', NO_CONTRACT, BY_CARD, [
  'truck-delivery',
  'Livrare',
  'gratuită',
]);
export const flexReasonsPromotion = reasons(
  'Prima lună e de la noi',
  ['gift', 'Prima lună', '0 €'],
  NO_CONTRACT,
  BY_CARD,
);

/**
 * The outermost ring reaches left to 600 - 330 - 15 = 255, so the part before that shows the
 * ground alone.
 */
export const flexPlan = svg(
  780,
  480,
  ground(780, 480, red, mauve),
  rings(600, 200, [90, 150, 210, 270, 330], white, 0.07, 30),
  place(470, 150, 1.9, phone(online), -8),
  place(610, 120, 2.1, phone(apps), 8),
  star(440, 170, 2.6),
);

/**
 * At scale 2 the ticket is 48 wide, and x 21 puts its centre at 45, the middle of the phone's
 * 90-wide ground.
 */
export const flexVoucher = svg(
  750,
  420,
  ground(750, 420, '#FF2A1F', darkRed),
  rings(580, 190, [90, 150, 210, 270], white, 0.08, 28),
  words(44, 130, 58, white, 'Voucher', 'de 100 €'),
  words(44, 290, 30, white, 'pentru un telefon nou,', 'din Magazin Quorvel'),
  place(520, 60, 1.8, phone(`${ground(90, 170, violet, night)}${place(21, 50, 2, glyph('ticket', yellow))}`), 8),
  star(470, 90, 2.4),
);

/**
 * Two calls of `words`, because one call draws all its lines in a single size. The smaller lines
 * stand at 136 and about 166.
 */
export const flexPhones = svg(
  716,
  232,
  ground(716, 232, violet, mauve),
  rings(560, 110, [70, 120, 170, 220], white, 0.08, 24),
  words(36, 84, 42, white, 'Ai Flex?'),
  words(36, 136, 26, white, 'Alege-ți un telefon nou', 'la un preț special'),
  place(480, 16, 1.15, phone(online), -8),
  place(566, 4, 1.25, phone(apps), 8),
  star(460, 50, 1.8),
);
