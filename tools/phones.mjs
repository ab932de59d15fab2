import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { ensureInstalled, root } from './install.mjs';

ensureInstalled();

/** As readable script, which the tests run. */
const isPlain = process.argv.includes('--plain');
const folder = `${root}/dist/${isPlain ? 'phones-plain' : 'phones'}`;
const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
const args = ['export', '-p', 'android', '-p', 'ios', '--output-dir', folder, '--source-maps'];
if (isPlain) args.push('--no-bytecode', '--no-minify');
const { status } = spawnSync(process.execPath, [`${root}/node_modules/expo/bin/cli`, ...args], {
  cwd: root,
  env,
  stdio: 'inherit',
});
if (status !== 0) process.exit(status ?? 1);

const isStray = (source) => source.startsWith('/sandbox/') || /\.web\.tsx?$/.test(source);
for (const file of readdirSync(folder, { recursive: true }).filter((name) => name.endsWith('.map'))) {
  const stray = JSON.parse(readFileSync(`${folder}/${file}`, 'utf8')).sources.filter(isStray);
  if (stray.length === 0) continue;
  console.error(`${file} holds what only the browser may have:\n${stray.join('\n')}`);
  process.exit(1);
}

const names = Object.keys(JSON.parse(readFileSync(`${root}/sandbox/settings.json`, 'utf8')));
const missing = names.filter((name) => !process.env[name]);
if (missing.length > 0) console.log(`\nBuilt without ${missing.join(', ')}: the app will say so and not start.`);
