import type { LegacyRole } from '../../Customer/appUser';
import { isPaidForByOthers, paysBill } from '../../Customer/kinds';
import { amountFormat } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { dateFormatter } from '../../Localisation/dates';
import type { CableBalance, CostControl, Credit, Invoice } from '../../Store/dashboard';
import { parseAmount } from '../../Store/tools/schema';

const { FacturaInvoice, FacturaNextInvoice, FactureSubTitle, notIssued, ...creditTexts } = appStrings.dashboard;

/** "05 noi" */
const formatShortDate = (date?: string) => (date ? dateFormatter(date, 'DD MMMM').slice(0, 6) : '');
const formatNumericDate = (date?: string) => (date ? dateFormatter(date, 'DD/MM/YYYY') : '');

const formatMoney = (amount?: number | string) => amountFormat(parseAmount(amount));

export function getCreditTileProps({ balance, balanceValidity }: Credit, isNewTopUpOn: boolean) {
  return {
    title: isNewTopUpOn ? creditTexts.CreditCardTitleTopUp : creditTexts.CreditCardTitle,
    invoiceText: isNewTopUpOn ? creditTexts.CreditCardInvoiceTopUp : creditTexts.CreditCardInvoice,
    invoiceAmount: formatMoney(balance),
    invoiceDueDate: formatNumericDate(balanceValidity),
  };
}

export function getInvoiceTileProps(invoice: Invoice, costControl: CostControl | null, profile: LegacyRole) {
  const isPaidByOthers = isPaidForByOthers(profile);
  const isPayer = paysBill(profile);
  const { totalCost, currency } = costControl?.additionalCost ?? {};
  const hasExtraCost = (isPaidByOthers || isPayer) && parseAmount(totalCost) !== undefined;
  const isNothingDue = isPayer && Number(invoice.invoiceAmount) <= 0;
  return {
    title: profile.customerType === 'postpaid' ? texts.yourInvoice : texts.invoice,
    subTitle: invoice.invoiceNo === undefined ? '' : `${FactureSubTitle}${invoice.invoiceNo}`,
    invoiceAmount: isPaidByOthers ? 0 : formatMoney(invoice.invoiceAmount),
    invoiceText: isNothingDue ? FacturaNextInvoice : FacturaInvoice,
    invoiceDueDate: isPaidByOthers ? '' : formatShortDate(invoice.issueDate),
    aditionalCostText: hasExtraCost ? `${totalCost},${texts.extraCost}` : undefined,
    aditionalCostCurrency: currency ?? '',
  };
}

/** Shown instead of an amount of 0. */
const NO_AMOUNT = `-${' '.repeat(7)}`;

export function getCableInvoiceTileProps({ bill }: CableBalance) {
  const amount = Number(bill.amountDue.value);
  const isDue = amount > 0;
  return {
    title: texts.yourInvoice,
    subTitle: amount === 0 && !bill.id ? notIssued : `${bill.id ?? ''}`,
    invoiceAmount: amount === 0 ? NO_AMOUNT : formatMoney(amount),
    invoiceText: isDue ? FacturaInvoice : '',
    invoiceDueDate: isDue ? formatShortDate(bill.paymentDueDate) : '',
  };
}
