import { appStrings, getObjPropertyValue } from './appStrings';

test.each([
  ['regCode.field.invalidLength', 'CUI-ul este invalid'],
  ['regCode.field.unheardOf', undefined],
  ['unheardOf.field.empty', undefined],
  ['regCode.field', undefined],
  ['regCode.constructor.name', undefined],
])('resolves %s to %s', (path, text) => {
  expect(getObjPropertyValue(appStrings.PPR, path)).toBe(text);
});
