import { cart } from './api/cart.ts';
import { topUp } from './api/topUp.ts';
import { createRecords, type SandboxRequest } from './apiHelpers.ts';
import { ROUTER, ROUTER_PLANS, SIMS } from './content/offers.ts';
import { people } from './people.ts';
import type { SandboxPhone } from './phones.ts';

const phoneOf = (person: SandboxPhone['person']) => ({ person, chosenLines: {} }) as SandboxPhone;

test('keeps changes of a record on the phone that made them', () => {
  const [one, other] = [phoneOf('ana'), phoneOf('ana')];
  const cards = createRecords<string[]>({ ana: ['Visa'] }, []);
  cards(one).push('Maestro');
  cards(one, 'elena').push('Amex');
  expect([cards(one), cards(one, 'elena'), cards(one, 'mihai')]).toEqual([['Visa', 'Maestro'], ['Amex'], []]);
  expect([cards(other), cards(other, 'elena')]).toEqual([['Visa'], []]);
});

test('returns the record of the chosen line, or of its owner if the line has none', () => {
  const phone = phoneOf('doina');
  const options = createRecords<string[]>({ doina: ['5 GB'], 'SUB-40700100127': ['1 GB'] });
  const cards = createRecords<string[]>({ doina: ['Visa'] });
  phone.chosenLines.doina = 'SUB-40700100127';
  expect([options(phone), options(phone, 'doina', 'SUB-40700100117'), cards(phone)]).toEqual([
    ['1 GB'],
    ['5 GB'],
    ['Visa'],
  ]);
});

test('records a top-up in Romanian time', () => {
  jest.useFakeTimers({ now: new Date('2098-12-31T22:30:00Z') });
  const request = {
    phone: phoneOf('elena'),
    people,
    body: { prepaidMsisdn: '0700100103', voucherCode: '12345678901234' },
  } as unknown as SandboxRequest;
  topUp['POST /sso/api-gateway/payment/recharge/voucher'](request);
  const { body } = topUp['GET /sso/api-gateway/recharges/history'](request);
  jest.useRealTimers();
  expect(body).toMatchObject({
    transactionSuccess: {
      monthlyRechargeHistoryList: [
        { month: 1, rechargeHistoryRow: [{ date: '2099-01-01T00:30:00', amount: 10 }] },
        { month: 12, rechargeHistoryRow: [] },
        {},
        {},
        {},
        {},
      ],
    },
  });
});

test('refuses a second package, also after a single item was added', () => {
  const [plan] = Object.values(ROUTER_PLANS);
  const routerBundle = { phoneSkuId: ROUTER.defaultSku?.id, serviceSkuId: plan.defaultSku?.id };
  const phone = phoneOf('ana');
  const post = (route: string, body: object) =>
    cart[`POST /bl/api/cart/${route}`]({
      phone,
      body,
      headers: { authorization: 'token' },
    } as unknown as SandboxRequest);
  post('items/package', routerBundle);
  post('item', { skuId: SIMS[0].defaultSku?.id });
  expect(post('items/package', routerBundle).body).toMatchObject({ errorCode: 'broadleaf_package_already_exists' });
});
