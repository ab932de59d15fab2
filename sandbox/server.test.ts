import type { SandboxPhone } from './phones.ts';
import { perPhone } from './server.ts';

const phoneOf = (person: SandboxPhone['person']) => ({ person, chosenLines: {} }) as SandboxPhone;

test('keeps changes of a record on the phone that made them', () => {
  const [one, other] = [phoneOf('ana'), phoneOf('ana')];
  const cards = perPhone<string[]>({ ana: ['Visa'] }, []);
  cards(one).push('Maestro');
  cards(one, 'elena').push('Amex');
  expect([cards(one), cards(one, 'elena'), cards(one, 'mihai')]).toEqual([['Visa', 'Maestro'], ['Amex'], []]);
  expect([cards(other), cards(other, 'elena')]).toEqual([['Visa'], []]);
});

test('returns the record of the chosen line, or of its owner if the line has none', () => {
  const phone = phoneOf('doina');
  const options = perPhone<string[]>({ doina: ['5 GB'], 'SUB-40700100127': ['1 GB'] });
  const cards = perPhone<string[]>({ doina: ['Visa'] });
  phone.chosenLines.doina = 'SUB-40700100127';
  expect([options(phone), options(phone, 'doina', 'SUB-40700100117'), cards(phone)]).toEqual([
    ['1 GB'],
    ['5 GB'],
    ['Visa'],
  ]);
});
