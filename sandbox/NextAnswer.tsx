import { useState } from 'react';
import { Choice } from './Choice';
import type { SandboxPhone, Trouble } from './phones.ts';
import { useAsked } from './useAsked';

const TROUBLES: Record<string, Trouble> = {
  401: { status: 401 },
  500: { status: 500 },
  502: { status: 502 },
  503: { status: 503 },
  '5 s late': { delay: 5000 },
  'cut off': { isCut: true },
  'done, answer lost': { isCut: true, isCarriedOut: true },
  'dead spot': { outage: 8000 },
  'done, dead spot': { outage: 8000, isCarriedOut: true },
  'nothing issued': { status: 404, body: { code: 'EC1001' } },
  'as usual': {},
};

/** Lets a call of the app meet trouble. */
export function NextAnswer({ trouble }: { trouble: (troubles: SandboxPhone['troubles']) => void }) {
  const calls = useAsked<string[]>('calls');
  const [chosen, setChosen] = useState<string>();
  const [isLasting, setLasting] = useState(false);
  if (!calls) return null;
  const call = chosen ?? calls[0];
  return (
    <>
      <Choice label="Call" options={calls} value={call} onChange={setChosen} />
      <div className="row">
        {Object.entries(TROUBLES).map(([name, kind]) => (
          <button key={name} type="button" onClick={() => trouble({ [call]: { ...kind, isLasting } })}>
            {name}
          </button>
        ))}
      </div>
      <label>
        <input type="checkbox" checked={isLasting} onChange={() => setLasting(!isLasting)} />
        Every time, not only the next
      </label>
    </>
  );
}
