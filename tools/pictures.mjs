// Makes the picture files from tools/pictures/table.mjs.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { optimize } from 'svgo';
import { PICTURES } from './pictures/table.mjs';

const { icons } = createRequire(import.meta.url)('@iconify-json/tabler/icons.json');
const root = fileURLToPath(new URL('..', import.meta.url));

function icon([name, colour]) {
  if (!icons[name]) throw new Error(`The icon set has no "${name}"`);
  const body = icons[name].body.replaceAll('currentColor', colour).replaceAll('stroke-width="2"', 'stroke-width="1.5"');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24">${body}</svg>`;
}

let count = 0;
for (const [folder, files] of Object.entries(PICTURES)) {
  mkdirSync(`${root}${folder}`, { recursive: true });
  for (const old of readdirSync(`${root}${folder}`)) if (old.endsWith('.svg')) rmSync(`${root}${folder}/${old}`);
  for (const [file, drawing] of Object.entries(files)) {
    const source = Array.isArray(drawing) ? icon(drawing) : drawing;
    const { data } = optimize(source, {
      multipass: true,
      plugins: [{ name: 'preset-default', params: { overrides: { mergePaths: false } } }],
    });
    writeFileSync(`${root}${folder}/${file}.svg`, `${data}\n`);
    count++;
  }
}
console.log(`${count} pictures`);
