import { runInThisContext } from 'node:vm';

/** Sets the phone's time zone until the end of the test. Tests have only a copy of `process.env`, which has no effect. */
export const setTimeZone = (name: string) => runInThisContext(`process.env.TZ = '${name}'`);

const initialTimeZone = process.env.TZ;
afterEach(() => {
  if (initialTimeZone) setTimeZone(initialTimeZone);
  else runInThisContext('delete process.env.TZ');
});
