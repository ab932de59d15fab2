import { entryBeneath } from './statusBar';

const clear = { translucent: true };
const opaque = { translucent: false, backgroundColor: { value: 'white' } };

test.each([
  ['the entry under the one in force', [clear, opaque], false, clear],
  ['nothing under the lowest entry', [opaque, clear], false, undefined],
  ['nothing when no entry is in force', [clear], false, undefined],
  ['two equal entries, close button', [clear, opaque, opaque], false, clear],
  ['two equal entries, back key', [clear, opaque, opaque], true, undefined],
])('%s', (_, entries, isBackKey, expected) => {
  expect(entryBeneath(entries, { ...opaque }, isBackKey)).toBe(expected);
});
