import { useState } from 'react';
import type { Fault, SandboxPhone } from '../phones.ts';
import { Choice } from './Choice.tsx';
import { useSandboxData } from './useSandboxData';

const FAULTS: Record<string, Fault> = {
  401: { status: 401 },
  500: { status: 500 },
  502: { status: 502 },
  503: { status: 503 },
  '5 s delay': { delayMs: 5000 },
  'connection lost': { isConnectionLost: true },
  'executed, no response': { isConnectionLost: true, isExecuted: true },
  'no signal for 8 s': { outageMs: 8000 },
  'executed, then no signal': { outageMs: 8000, isExecuted: true },
  'no fault': {},
};
const BILL_FAULTS: Record<string, Fault> = { 'no bill yet': { status: 404, body: { code: 'EC1001' } } };

export function FaultPicker({ addFaults }: { addFaults: (faults: SandboxPhone['faults']) => void }) {
  const calls = useSandboxData<string[]>('calls');
  const [selectedCall, setSelectedCall] = useState<string>();
  const [isPermanent, setPermanent] = useState(false);
  if (!calls) return null;
  const call = selectedCall ?? calls[0];
  const faults = /billing-analysis.*(bill|history)/.test(call) ? { ...FAULTS, ...BILL_FAULTS } : FAULTS;
  return (
    <>
      <Choice label="Call" options={calls} value={call} onChange={setSelectedCall} />
      <div className="row">
        {Object.entries(faults).map(([name, kind]) => (
          <button key={name} type="button" onClick={() => addFaults({ [call]: { ...kind, isPermanent } })}>
            {name}
          </button>
        ))}
      </div>
      <label>
        <input type="checkbox" checked={isPermanent} onChange={() => setPermanent(!isPermanent)} />
        Every request, not only the next
      </label>
    </>
  );
}
