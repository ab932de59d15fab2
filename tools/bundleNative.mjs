import { spawnSync } from 'node:child_process';
import { ensureInstalled, root } from './install.mjs';

ensureInstalled();

/** Builds readable JavaScript for the end-to-end tests. */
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
process.exit(status ?? 1);
