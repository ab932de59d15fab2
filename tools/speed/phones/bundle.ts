import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { SourceMap } from 'node:module';
import settings from '../../../sandbox/settings.json';

const FOLDER = 'dist/phones-plain/_expo/static/js/android';
const SOURCES = [
  'App',
  'babel.config.js',
  'index.ts',
  'metro.config.js',
  'package-lock.json',
  'rn-qlx-billing',
  'rn-qlx-foundation',
  'rn-qlx-framework',
  'sandbox/settings.json',
];

const getTime = (file: string) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;
function getLatestTime(path: string): number {
  const files = statSync(path).isDirectory() ? readdirSync(path, { recursive: true, encoding: 'utf8' }) : [];
  return Math.max(getTime(path), ...files.map((file) => getTime(`${path}/${file}`)));
}

/** Builds the bundle for Android, unless it is newer than all source files. */
export function buildBundle() {
  if (getTime(FOLDER) > Math.max(...SOURCES.map(getLatestTime))) return;
  console.log('Building the app for phones. The first time, this may take a few minutes.');
  const env = { ...process.env, ...settings };
  const { status } = spawnSync(process.execPath, ['tools/bundleNative.mjs', '--plain'], {
    env,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if (status !== 0) process.exit(status ?? 1);
}

/** Reads the bundle for Android. Positions in it are offsets from its start. */
export function readBundle() {
  const file = readdirSync(FOLDER).find((name) => name.endsWith('.js'));
  const text = readFileSync(`${FOLDER}/${file}`, 'utf8');
  const lineStarts = [0, ...[...text.matchAll(/\n/g)].map(({ index }) => index + 1)];
  let map: SourceMap | undefined;
  return {
    text,
    isModule: (offset: number) => text.startsWith('__d(', text.lastIndexOf('\n', offset) + 1),
    /** Returns the source file and line, such as "App/Store/tools/slice.ts:64". */
    getSource(offset: number) {
      map ??= new SourceMap(JSON.parse(readFileSync(`${FOLDER}/${file}.map`, 'utf8')));
      const line = lineStarts.findLastIndex((start) => start <= offset);
      const entry = map.findEntry(line, offset - lineStarts[line] + 1);
      if (!('originalSource' in entry)) return 'unknown';
      return `${entry.originalSource.replace(/^.*node_modules\/|^\//, '')}:${entry.originalLine + 1}`;
    },
  };
}
