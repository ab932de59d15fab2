import { getPurchase } from './orderItems';

test.each([
  [['serviciiCatamaran', 'rata', 'telefoane'], 'phone', 'telefoane', 'serviciiCatamaran'],
  [['serviciiMifi', 'produseMifi'], 'router', 'produseMifi', 'serviciiMifi'],
  [['serviciiCatamaran'], 'plan', 'serviciiCatamaran', undefined],
  [['somethingNew'], 'plan', 'somethingNew', undefined],
  [[], undefined, undefined, undefined],
])('returns what is being bought with %j in the cart', (categories, kind, item, plan) => {
  const purchase = getPurchase(categories.map((category) => ({ category })));
  expect([purchase?.kind, purchase?.item.category, purchase?.plan?.category]).toEqual([kind, item, plan]);
});
