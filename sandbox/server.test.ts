import type { SandboxPhone } from './phones.ts';
import { kept } from './server.ts';

test('what a phone changes stays changed there, and nowhere else', () => {
  const [one, other] = [{ person: 'ana' }, { person: 'ana' }] as SandboxPhone[];
  const cards = kept<string[]>({ ana: ['Visa'] }, []);
  cards(one).push('Maestro');
  cards(one, 'elena').push('Amex');
  expect([cards(one), cards(one, 'elena'), cards(one, 'mihai')]).toEqual([['Visa', 'Maestro'], ['Amex'], []]);
  expect([cards(other), cards(other, 'elena')]).toEqual([['Visa'], []]);
});
