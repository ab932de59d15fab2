import { runWithSandbox } from './sandboxServer.mjs';

await runWithSandbox('tools/screenshots/take.ts');
