import { spawnSync } from 'node:child_process';
import { ensureInstalled, root } from './install.mjs';

ensureInstalled();

/** Builds readable JavaScript for the end-to-end tests. */
const isPlain = process.argv.includes('--plain');
const folder = `${root}/dist/${isPlain ? 'phones-plain' : 'phones'}`;
const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
const args = ['export', '-p', 'android', '-p', 'ios', '--output-dir', folder, '--source-maps'];
if (isPlain) args.push('--no-bytecode', '--no-minify');
const { status, stderr } = spawnSync(process.execPath, [`${root}/node_modules/expo/bin/cli`, ...args], {
  cwd: root,
  env,
  // Expo always warns about readable builds, so show its messages only if the build fails.
  stdio: isPlain ? ['ignore', 'ignore', 'pipe'] : 'inherit',
  maxBuffer: Number.POSITIVE_INFINITY,
});
if (status !== 0 && stderr) console.error(stderr.toString());
process.exitCode = status ?? 1;
