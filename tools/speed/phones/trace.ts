import vm from 'node:vm';

const MAX_NAMES = 12;

/** Functions of the bundle, and what to record when they are called. */
const RECORDED_CALLS = {
  'function dispatch(action) {': 'trace("action", action.type)',
  'function renderWithHooks(current, workInProgress, Component, props, secondArg, nextRenderLanes) {':
    'trace(current ? "updates" : "mounts", Component.displayName || Component.name || "anonymous")',
};

/** Records each action and rendered component of the phones that start with these `settings`. */
export function createTrace(code: string) {
  let calls: [kind: string, name: string][] = [];
  let tracedCode = code;
  for (const [start, record] of Object.entries(RECORDED_CALLS)) {
    if (!code.includes(start)) throw new Error(`The bundle does not contain "${start}"`);
    tracedCode = tracedCode.replaceAll(start, `${start} ${record};`);
  }
  const settings = {
    bundle: new vm.Script(tracedCode),
    globals: { trace: (kind: string, name: string) => calls.push([kind, name]) },
  };

  /** "mounts View ×3, Text" */
  function describe(kind: string, names: string[]) {
    const counts = new Map<string, number>();
    for (const name of names) counts.set(name, (counts.get(name) ?? 0) + 1);
    const sorted = [...counts]
      .sort((a, b) => b[1] - a[1])
      .map(([name, count]) => (count > 1 ? `${name} ×${count}` : name));
    const more = sorted.length > MAX_NAMES ? [`${sorted.length - MAX_NAMES} more`] : [];
    return `    ${kind} ${names.length}: ${[...sorted.slice(0, MAX_NAMES), ...more].join(', ')}`;
  }

  return {
    settings,
    clear() {
      calls = [];
    },
    /** Lists the actions, and below each the components that rendered before the next one. */
    summarize() {
      const lines: string[] = [];
      let rendered: Record<string, string[]> = {};
      for (const [kind, name] of [...calls, ['action', '']]) {
        if (kind !== 'action') {
          rendered[kind] = [...(rendered[kind] ?? []), name];
          continue;
        }
        lines.push(...Object.entries(rendered).map(([kind, names]) => describe(kind, names)), `  ${name}`);
        rendered = {};
      }
      return lines.join('\n');
    },
  };
}
