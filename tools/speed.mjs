import { runWithSandbox } from './sandboxServer.mjs';

// `npm run speed`, or `npm run speed -- Billing` to measure only the cases with this in their names.
await runWithSandbox('tools/speed/measure.ts', ...process.argv.slice(2));
