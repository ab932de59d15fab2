import { spawnSync } from 'node:child_process';
import { ensureInstalled, root } from './install.mjs';
import { runWithSandbox } from './sandboxServer.mjs';

const [target, ...options] = process.argv.slice(2);
if (target === 'phones') {
  // `npm run speed -- phones`, or `npm run speed -- phones restart --top --trace`
  ensureInstalled();
  process.chdir(root);
  const args = ['--import', 'tsx', 'tools/speed/phones/measure.ts', ...options];
  process.exitCode = spawnSync(process.execPath, args, { stdio: 'inherit' }).status ?? 1;
}
// `npm run speed`, or `npm run speed -- Billing` to measure only the cases with this in their names.
else await runWithSandbox('tools/speed/measure.ts', ...process.argv.slice(2));
