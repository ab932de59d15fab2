// Makes the picture files from tools/pictures/table.mjs.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { optimize } from 'svgo';
import { glyph, svg } from './pictures/brush.mjs';
import { PICTURES } from './pictures/table.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));

let count = 0;
for (const [folder, files] of Object.entries(PICTURES)) {
  mkdirSync(`${root}${folder}`, { recursive: true });
  for (const old of readdirSync(`${root}${folder}`)) if (old.endsWith('.svg')) rmSync(`${root}${folder}/${old}`);
  for (const [file, drawing] of Object.entries(files)) {
    const source = Array.isArray(drawing) ? svg(24, 24, glyph(...drawing)) : drawing;
    const { data } = optimize(source, {
      multipass: true,
      plugins: [{ name: 'preset-default', params: { overrides: { mergePaths: false } } }],
    });
    writeFileSync(`${root}${folder}/${file}.svg`, `${data}\n`);
    count++;
  }
}
console.log(`${count} pictures`);
