// Creates the app's font files: Nunito, reduced to the characters of the app's languages and renamed to the brand's
// font names. iOS finds a font by the names inside its file.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import subset from 'subset-font';

const resolve = createRequire(import.meta.url).resolve;
const folder = fileURLToPath(new URL('../App/Theme/Fonts/', import.meta.url));

const FACES = [
  { source: '300Light/Nunito_300Light', family: 'Quorvel Lt', style: 'Regular' },
  { source: '400Regular/Nunito_400Regular', family: 'Quorvel Rg', style: 'Regular' },
  { source: '700Bold/Nunito_700Bold', family: 'Quorvel Rg', style: 'Bold' },
  { source: '800ExtraBold/Nunito_800ExtraBold', family: 'Quorvel ExB', style: 'Regular' },
];

// Latin, Latin-1 and Latin Extended-A, Ș and Ț with comma below, punctuation, €, ™, minus, ≈, ≤, ≥.
const RANGES = [
  [0x20, 0x7e],
  [0xa0, 0x17f],
  [0x218, 0x21b],
  [0x2010, 0x2026],
  [0x202f, 0x203a],
];
const SINGLE = [0x20ac, 0x2122, 0x2212, 0x2248, 0x2264, 0x2265];
const text = String.fromCodePoint(
  ...RANGES.flatMap(([from, to]) => Array.from({ length: to - from + 1 }, (_, index) => from + index)),
  ...SINGLE,
);

function replaceFontNames(font, names) {
  const texts = Object.entries(names).map(([id, name]) => [Number(id), Buffer.from(name, 'utf16le').swap16()]);
  const head = Buffer.alloc(6 + 12 * texts.length);
  head.writeUInt16BE(texts.length, 2);
  head.writeUInt16BE(head.length, 4);
  let offset = 0;
  texts.forEach(([id, bytes], index) => {
    [3, 1, 0x409, id, bytes.length, offset].forEach((value, field) => {
      head.writeUInt16BE(value, 6 + 12 * index + 2 * field);
    });
    offset += bytes.length;
  });
  const table = Buffer.concat([head, ...texts.map(([, bytes]) => bytes)]);
  const aligned = Buffer.concat([font, Buffer.alloc(-font.length & 3)]);
  const entry = aligned.indexOf('name', 12, 'latin1');
  aligned.writeUInt32BE(aligned.length, entry + 8);
  aligned.writeUInt32BE(table.length, entry + 12);
  return Buffer.concat([aligned, table]);
}

mkdirSync(folder, { recursive: true });
for (const { source, family, style } of FACES) {
  const file = `${family.replace(' ', '')}-${style}`;
  const font = readFileSync(resolve(`@expo-google-fonts/nunito/${source}.ttf`));
  const names = {
    0: 'Copyright 2014 The Nunito Project Authors (https://github.com/googlefonts/nunito)',
    1: family,
    2: style,
    3: file,
    4: `${family} ${style}`,
    6: file,
  };
  const reducedFont = await subset(replaceFontNames(font, names), text, {
    targetFormat: 'truetype',
    preserveNameIds: Object.keys(names).map(Number),
    keepFeatures: ['kern', 'locl', 'mark'],
    dropTables: ['STAT'], // describes the original font family
    noHinting: true,
  });
  writeFileSync(`${folder}${file}.ttf`, reducedFont);
  console.log(`${file}.ttf ${Math.round(reducedFont.length / 1024)} KB`);
}
writeFileSync(`${folder}OFL.txt`, readFileSync(resolve('@expo-google-fonts/nunito/LICENSE_FONT')));
