// Creates the image and animation files listed in tools/pictures/table.mjs.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { optimize } from 'svgo';
import { glyph, svg } from './pictures/brush.mjs';
import { ANIMATIONS, PICTURES } from './pictures/table.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const plugins = [{ name: 'preset-default', params: { overrides: { mergePaths: false } } }];

function write(folders, ending, text) {
  for (const [folder, files] of Object.entries(folders)) {
    mkdirSync(`${root}${folder}`, { recursive: true });
    for (const oldFile of readdirSync(`${root}${folder}`))
      if (oldFile.endsWith(ending)) rmSync(`${root}${folder}/${oldFile}`);
    for (const [file, drawing] of Object.entries(files)) {
      writeFileSync(`${root}${folder}/${file}${ending}`, `${text(drawing)}\n`);
    }
    console.log(`${folder}: ${Object.keys(files).length}`);
  }
}

write(PICTURES, '.svg', (drawing) => {
  const source = Array.isArray(drawing) ? svg(24, 24, glyph(...drawing)) : drawing;
  return optimize(source, { multipass: true, floatPrecision: 2, plugins }).data;
});
write(ANIMATIONS, '.json', (film) =>
  JSON.stringify(film, (_, value) => (typeof value === 'number' ? Number(value.toFixed(3)) : value)),
);
