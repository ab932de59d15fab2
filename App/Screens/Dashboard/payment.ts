import type { LegacyRole } from '../../Customer/appUser';
import { isPaidForByOthers, paysBill } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { dateFormatter, Helpers } from '../../Localisation/dates';
import type { CableBalance, CostControl, Credit, Invoice } from '../../Store/dashboard';
import { parseAmount } from '../../Store/schema';

const { FacturaInvoice, FacturaNextInvoice, FactureSubTitle, notIssued, ...words } = appStrings.dashboard;

/** "05 ian" */
const shortDate = (date?: string) => (date ? dateFormatter(date, 'DD MMM').slice(0, 6) : '');
const numericDate = (date?: string) => (date ? dateFormatter(date, 'DD/MM/YYYY') : '');

/** Two decimals for what is not a round 0. */
const money = (amount?: number | string) => Helpers.amountFormat(parseAmount(amount));

export function creditTile({ balance, balanceValidity }: Credit, isNewTopUpOn: boolean) {
  return {
    title: isNewTopUpOn ? words.CreditCardTitleTopUp : words.CreditCardTitle,
    invoiceText: isNewTopUpOn ? words.CreditCardInvoiceTopUp : words.CreditCardInvoice,
    invoiceAmount: money(balance),
    invoiceDueDate: numericDate(balanceValidity),
  };
}

export function invoiceTile(invoice: Invoice, costControl: CostControl | null, profile: LegacyRole) {
  const isUserOnly = isPaidForByOthers(profile);
  const isPayer = paysBill(profile);
  const { totalCost, currency } = costControl?.additionalCost ?? {};
  const hasExtraCost = (isUserOnly || isPayer) && parseAmount(totalCost) !== undefined && Boolean(currency);
  const isNothingDue = isPayer && Number(invoice.invoiceAmount) <= 0;
  return {
    title: profile.customerType === 'postpaid' ? texts.yourInvoice : texts.invoice,
    subTitle: invoice.invoiceNo === undefined ? '' : `${FactureSubTitle}${invoice.invoiceNo}`,
    invoiceAmount: isUserOnly ? 0 : money(invoice.invoiceAmount),
    invoiceText: isNothingDue ? FacturaNextInvoice : FacturaInvoice,
    invoiceDueDate: isUserOnly ? '' : shortDate(invoice.issueDate),
    aditionalCostText: hasExtraCost ? `${totalCost},${texts.extraCost}` : undefined,
    aditionalCostCurrency: currency ?? '',
  };
}

/** In place of an amount where nothing is due. */
const NO_AMOUNT = `-${' '.repeat(7)}`;

export function cableInvoiceTile({ bill }: CableBalance) {
  const amount = Number(bill.amountDue.value);
  const isDue = amount > 0;
  return {
    title: texts.yourInvoice,
    subTitle: amount === 0 && !bill.id ? notIssued : `${bill.id ?? ''}`,
    invoiceAmount: amount === 0 ? NO_AMOUNT : money(amount),
    invoiceText: isDue ? FacturaInvoice : '',
    invoiceDueDate: isDue ? shortDate(bill.paymentDueDate) : '',
  };
}
