import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { test as setup } from '@playwright/test';
import settings from '../../sandbox/settings.json';

setup('builds the bundles for Android and iOS', async () => {
  setup.setTimeout(900_000); // for a busy machine with an empty cache
  const env = { ...process.env, ...settings };
  const [status] = await once(
    spawn(process.execPath, ['tools/bundleNative.mjs', '--plain'], { env, stdio: ['ignore', 'ignore', 'inherit'] }),
    'exit',
  );
  if (status !== 0) throw new Error('The native bundles could not be built.');
});
