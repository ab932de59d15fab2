import { setupContentTranslationObject, translate } from './contentTranslation';

test.each([
  ['a text with its values', 'paid', ['20 lei', 3], 'Plătit 20 lei din 3'],
  ['a value that is missing', 'paid', ['20 lei'], 'Plătit 20 lei din {1}'],
  ['a named value', 'hello', [], 'Bună, Ana'],
  ['a key without an entry is its own text', 'Acum {0} minute', [5], 'Acum 5 minute'],
  ['a key with an empty text', 'empty', [], ''],
  ['a key whose text is absent', 'absent', [], 'absent'],
  ['a key that every object has', 'constructor', [], 'constructor'],
  ['a count', 7, [], '7'],
  ['no key', undefined, [], ''],
])('%s', (_, key, values, text) => {
  setupContentTranslationObject({ paid: 'Plătit {0} din {1}', hello: 'Bună, {name}', empty: '', absent: undefined });
  expect(translate(key, values, { name: 'Ana' })).toBe(text);
});
