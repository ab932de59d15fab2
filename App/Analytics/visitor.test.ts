import { getPlanType, getVisitorType } from './visitor';

test.each([
  ['prepaid', false, false, 'prepaid', 'PayAsYouGo'],
  ['hybrid', false, true, 'prepaid_hybrid', 'PayMonthly'],
  ['nonquorvel', 'true', false, 'business', 'PayMonthly'],
  ['nonquorvel', 'false', true, 'business', ''],
  ['nonquorvel', 'false', false, 'prospect', ''],
  [undefined, true, true, 'prospect', ''],
])('%s, moved business %s, without a password %s', (kind, isMoved, isSeamless, visitor, plan) => {
  expect([getVisitorType(kind, isMoved, isSeamless), getPlanType(kind, isMoved)]).toEqual([visitor, plan]);
});
