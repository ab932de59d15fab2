import { type CardComponentProps, getTileAccessibilityLabel } from './tileTexts';

const whatYouWant = { amount: '8.00', type: 'ce vrei tu' };

test.each<[string, CardComponentProps, string]>([
  [
    'an allowance',
    {
      title: 'Internet',
      remainingAmount: { amount: 5, type: 'GB' },
      totalAmount: { amount: 60, type: 'GB' },
      renewalDays: 2,
      showSeeMore: true,
      paginationCount: 3,
      activeIndex: 1,
    },
    'Internet, 5 GB rămas din 60 GB, Se reînnoiește în 2 zile, Vezi detalii, pagina 2 din 3',
  ],
  [
    'an allowance without a total',
    { remainingAmount: { amount: 5, type: 'GB' }, totalAmount: { amount: 5, type: 'GB' }, hideTotal: true },
    '5 GB',
  ],
  ['an unlimited allowance', { remainingAmount: { unlimited: true }, totalAmount: { unlimited: true } }, 'nelimitat'],
  [
    'a "ce vrei tu" allowance',
    { tileType: 'cvt', remainingAmount: { amount: '3.00' }, totalAmount: whatYouWant, hideTotal: true },
    '3.00 ce vrei tu',
  ],
  [
    'an invoice with extra cost',
    {
      tileType: 'factura',
      title: 'Factura',
      invoiceAmount: 0,
      invoiceText: 'de plătit până la',
      invoiceDueDate: '05 ian',
      aditionalCostText: '12.5,cost suplimentar',
      aditionalCostCurrency: 'EUR',
      tapHint: 'Vezi detalii',
    },
    'Factura, 0 lei, de plătit până la 05 ian, 12.5€ cost suplimentar, Vezi detalii',
  ],
  ['an invoice without an amount', { tileType: 'factura', title: 'Factura', invoiceAmount: '-       ' }, 'Factura'],
])('describes %s to screen readers', (_, tile, expected) => {
  expect(getTileAccessibilityLabel(tile)).toBe(expected);
});
