import { spawn } from 'node:child_process';
import { Session } from 'node:inspector/promises';
import { type Phone, startPhone } from '../../../e2e/native/phone.ts';
import settings from '../../../sandbox/settings.json';
import { findFreePorts, waitForServer } from '../../ports.mjs';
import { buildBundle, readBundle } from './bundle.ts';
import { CASES, type Case, type Start } from './cases.ts';
import { createTrace } from './trace.ts';

const TOP_FUNCTIONS = 40;

async function startSandbox() {
  const port = await findFreePorts(Number(process.env.PORT ?? 8320));
  const env = { ...process.env, ...settings };
  const args = ['--import', 'tsx', 'sandbox/main.ts', String(port)];
  const sandbox = spawn(process.execPath, args, { env, stdio: ['ignore', 'ignore', 'inherit'] });
  process.on('exit', () => sandbox.kill());
  await waitForServer(port, '/sandbox/phone');
  return port;
}

async function measure(options: string[]) {
  const filter = options.find((option) => !option.startsWith('--'))?.toLowerCase() ?? '';
  buildBundle();
  const bundle = readBundle();
  const trace = options.includes('--trace') ? createTrace(bundle.text) : undefined;
  const port = await startSandbox();

  let phone: Phone | undefined;
  const start: Start = (memory) => {
    phone?.stop();
    phone = startPhone({ platform: 'android', port, ...(memory && { memory }), ...trace?.settings });
    return phone;
  };

  const session = new Session();
  session.connect();
  await session.post('Profiler.enable');

  /** Returns the functions of the bundle that are called, and how often. */
  async function countCalls({ prepare, act }: Case) {
    const prepared = await prepare(start);
    await new Promise((resolve) => setTimeout(resolve, 400)); // until the phone has stored its state
    trace?.clear();
    await session.post('Profiler.startPreciseCoverage', { callCount: true, detailed: false });
    await act(start, prepared as never);
    const { result } = await session.post('Profiler.takePreciseCoverage');
    await session.post('Profiler.stopPreciseCoverage');
    return (result.find(({ url }) => url === 'android.js')?.functions ?? [])
      .map(({ functionName, ranges: [{ startOffset, count }] }) => ({
        name: functionName || 'anonymous',
        offset: startOffset,
        calls: count,
      }))
      .filter(({ calls }) => calls > 0);
  }

  const table: Record<string, object> = {};
  for (const testCase of CASES.filter(({ name }) => name.toLowerCase().includes(filter))) {
    const functions = await countCalls(testCase);
    if (trace) {
      console.log(`\n${testCase.name}\n${trace.summarize()}`);
      continue; // the added code has moved the functions, so their sources are unknown
    }
    const sum = (matches: (candidate: (typeof functions)[number]) => boolean) =>
      functions.filter(matches).reduce((total, { calls }) => total + calls, 0);
    table[testCase.name] = {
      calls: sum(() => true),
      modules: sum(({ offset }) => bundle.isModule(offset)),
      actions: sum(({ name, offset }) => name === 'dispatch' && bundle.getSource(offset).startsWith('redux/')),
      renders: sum(({ name }) => name === 'renderWithHooks'),
    };
    if (!options.includes('--top')) continue;
    console.log(`\n${testCase.name}`);
    for (const { name, offset, calls } of functions.sort((a, b) => b.calls - a.calls).slice(0, TOP_FUNCTIONS))
      console.log(`${String(calls).padStart(7)}  ${name}  ${bundle.getSource(offset)}`);
  }
  if (!trace) console.table(table);
  process.exit();
}

measure(process.argv.slice(2));
