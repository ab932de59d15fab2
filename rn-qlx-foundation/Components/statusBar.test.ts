import { entryBeneath } from './statusBar';

const clear = { translucent: true };
const opaque = { translucent: false, backgroundColor: { value: 'white' } };

test.each([
  ['the entry below the current one', [clear, opaque], false, clear],
  ['nothing below the lowest entry', [opaque, clear], false, undefined],
  ['nothing if no entry is current', [clear], false, undefined],
  ['the entry below two equal ones after the close button', [clear, opaque, opaque], false, clear],
  ['nothing for two equal entries after the back key', [clear, opaque, opaque], true, undefined],
])('returns %s', (_, entries, isBackKey, expected) => {
  expect(entryBeneath(entries, { ...opaque }, isBackKey)).toBe(expected);
});
