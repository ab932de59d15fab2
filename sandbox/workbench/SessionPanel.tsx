import { useEffect, useState } from 'react';
import { changePhone, readPhone } from '../../App/Platform/sandbox.web.ts';
import type { People } from '../people.ts';
import type { SandboxPhone } from '../phones.ts';
import type { Session } from '../session.ts';
import { useSandboxData } from './useSandboxData.ts';

/** In seconds. The short ones are for testing expiry. */
const TOKEN_LIFETIMES = [3600, 60, 10];

export function SessionPanel({ open }: { open: (address: string) => void }) {
  const people = useSandboxData<People>('people');
  const [phone, setPhone] = useState<SandboxPhone>();
  useEffect(() => {
    const refreshPhone = () => readPhone().then((current) => setPhone(current as SandboxPhone));
    refreshPhone();
    const timer = setInterval(refreshPhone, 1000);
    return () => clearInterval(timer);
  }, []);
  const change = async (session: Partial<Session>) => setPhone((await changePhone(session as object)) as SandboxPhone);

  if (!phone || !people) return null;
  const isSignedIn = phone.refreshToken !== '';
  const secondsLeft = Math.max(0, Math.round((phone.accessTokenExpiresAt - Date.now()) / 1000));
  return (
    <>
      {(Object.keys(people) as (keyof People)[]).map((person) => (
        <label key={person}>
          <input
            type="radio"
            checked={isSignedIn && person === phone.person}
            onChange={() => open(`/?signInAs=${person}`)}
          />
          {people[person].name}: {people[person].story}
        </label>
      ))}
      <p>{isSignedIn ? `The access token expires in ${secondsLeft} s.` : 'Signed out.'}</p>
      <label>
        Lifetime of new tokens
        <select
          value={phone.tokenLifetimeSeconds}
          onChange={({ target }) => change({ tokenLifetimeSeconds: Number(target.value) })}
        >
          {TOKEN_LIFETIMES.map((seconds) => (
            <option key={seconds} value={seconds}>{`${seconds} s`}</option>
          ))}
        </select>
      </label>
      <div className="row">
        <button type="button" onClick={() => change({ accessTokenExpiresAt: 0 })}>
          Expire the token
        </button>
        <button type="button" onClick={() => change({ accessTokenExpiresAt: 0, refreshToken: '' })}>
          End the session
        </button>
        <button type="button" onClick={() => fetch('/sandbox/new-line', { method: 'POST' })}>
          Link and select a line on the web
        </button>
      </div>
    </>
  );
}
