import { spawn, spawnSync } from 'node:child_process';
import { ensureInstalled, root } from './install.mjs';

/** Runs a TypeScript file against the production build. Its first argument is the sandbox's address. */
export async function runWithSandbox(script, ...args) {
  ensureInstalled();
  process.chdir(root);
  const { ensureBrowser } = await import('./browser.mjs');
  const { findFreePorts, waitForServer } = await import('./ports.mjs');
  ensureBrowser();

  const port = String(await findFreePorts(8220));
  const address = `http://localhost:${port}`;
  const server = spawn(process.execPath, ['tools/start.mjs', '--production'], {
    env: { ...process.env, PORT: port, CI: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  server.on('exit', (code) => process.exit(code ?? 1));
  await waitForServer(port);

  const { status } = spawnSync(process.execPath, ['--import', 'tsx', script, address, ...args], { stdio: 'inherit' });
  server.removeAllListeners('exit').kill();
  process.exit(status ?? 1);
}
