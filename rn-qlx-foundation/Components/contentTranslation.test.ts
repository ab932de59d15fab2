import { setupContentTranslationObject, translate } from './contentTranslation';

test.each([
  ['a key with values', 'paid', ['20 lei', 3], 'Plătit 20 lei din 3'],
  ['a key with a missing value', 'paid', ['20 lei'], 'Plătit 20 lei din {1}'],
  ['a key with a named value', 'hello', [], 'Bună, Ana'],
  ['a key without an entry to itself', 'Acum {0} minute', [5], 'Acum 5 minute'],
  ['a key with an empty text', 'empty', [], ''],
  ['a key with an undefined text to itself', 'absent', [], 'absent'],
  ['a key that is also a property of every object to itself', 'constructor', [], 'constructor'],
  ['a number to its digits', 7, [], '7'],
  ['a missing key to an empty text', undefined, [], ''],
])('translates %s', (_, key, values, text) => {
  setupContentTranslationObject({ paid: 'Plătit {0} din {1}', hello: 'Bună, {name}', empty: '', absent: undefined });
  expect(translate(key, values, { name: 'Ana' })).toBe(text);
});
