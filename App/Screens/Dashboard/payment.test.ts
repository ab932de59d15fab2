import { getCableInvoiceTileProps, getInvoiceTileProps } from './payment';

const invoice = { invoiceNo: '77', invoiceAmount: 142.5, issueDate: '2027-11-05T00:00:00' };
const costControl = { additionalCost: { totalCost: 12, currency: 'EUR' } };
const due = { invoiceAmount: '142.50', invoiceText: 'de plătit până la', invoiceDueDate: '05 noi' };
const extra = { aditionalCostText: '12,cost suplimentar', aditionalCostCurrency: 'EUR' };

test.each([
  [
    'a consumer who pays',
    {},
    { customerType: 'postpaid', userRole: 'ResSub' },
    { title: 'Factura ta', ...due, ...extra },
  ],
  ['a business that pays', {}, { subscriberType: 'EBU', qlCRMRole: 'Chooser' }, { title: 'Factura', ...due, ...extra }],
  [
    'an employee whose company pays',
    {},
    { subscriberType: 'EBU', qlCRMRole: 'SubUser' },
    { invoiceAmount: 0, invoiceDueDate: '', ...extra },
  ],
  [
    'a power user whose company pays',
    {},
    { subscriberType: 'EBU', qlCRMRole: 'PowerUser' },
    { invoiceAmount: 0, invoiceDueDate: '', ...extra },
  ],
  [
    'a customer with nothing due',
    { invoiceAmount: 0 },
    { customerType: 'postpaid', userRole: 'ResSub' },
    { invoiceAmount: 0, invoiceText: 'Factura următoare se emite pe', invoiceDueDate: '05 noi' },
  ],
  ['a customer without a role', {}, { customerType: 'postpaid' }, { ...due, aditionalCostText: undefined }],
  [
    'a customer with an extra cost without a currency',
    {},
    { customerType: 'postpaid', userRole: 'ResSub' },
    { ...extra, aditionalCostCurrency: '' },
    { additionalCost: { totalCost: 12 } },
  ],
])('formats the invoice of %s', (_, changes, profile, expected, costs = costControl) => {
  expect(getInvoiceTileProps({ ...invoice, ...changes }, costs, profile)).toMatchObject(expected);
});

test.each([
  ['an amount due', '9', 80, { subTitle: '9', invoiceAmount: '80.00', invoiceText: 'de plătit până la' }],
  ['no number yet', undefined, 0, { subTitle: 'Nu a fost emisă', invoiceAmount: '-       ', invoiceDueDate: '' }],
  ['an amount of 0', '9', 0, { subTitle: '9', invoiceAmount: '-       ', invoiceDueDate: '' }],
  ['a credit', '9', -5, { subTitle: '9', invoiceAmount: '-5.00', invoiceText: '', invoiceDueDate: '' }],
])('formats a cable customer’s invoice with %s', (_, id, value, expected) => {
  const bill = { id, paymentDueDate: '2027-01-05', amountDue: { value, unit: 'RON' } };
  expect(getCableInvoiceTileProps({ bill })).toMatchObject(expected);
});
