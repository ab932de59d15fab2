import type { ImageSource } from 'expo-image';
import type { StyleProp, ViewStyle } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import type { Usage } from '../../Localisation/usage';

export interface CardAmount extends Partial<Usage> {
  unlimited?: boolean;
}

export interface CardComponentProps {
  /** "large": remaining allowance; "credit": prepaid credit; otherwise an invoice or the shop. */
  cardType?: 'large' | 'credit';
  tileType?: 'cvt' | 'data' | 'vas' | 'credit' | 'factura' | 'eshop';
  title?: string;
  subTitle?: string;
  Icon?: ImageSource | number;
  handleNavigation?: () => void;
  /** Shown instead of the other content. */
  errorMessage?: string;
  onRetry?: () => void;
  containerHeight?: number;
  remainingAmount?: CardAmount;
  totalAmount?: CardAmount;
  hideTotal?: boolean;
  /** In percent. */
  progress?: number;
  showProgressBar?: boolean;
  showSeeMore?: boolean;
  showGracePeriod?: boolean;
  renewalDays?: number;
  paginationCount?: number;
  activeIndex?: number;
  invoiceAmount?: number | string | null;
  invoiceText?: string;
  invoiceDueDate?: string;
  /** Amount and label, separated by a comma, for example "12.5,cost suplimentar". */
  aditionalCostText?: string;
  aditionalCostCurrency?: string;
  isNewTopUp?: boolean;
  itemContainer?: StyleProp<ViewStyle>;
  /** Tells screen readers what a tap does, if no text on the tile says it. */
  tapHint?: string;
}

/** "10 GB", "nelimitat" */
const remainingText = ({ amount, type, unlimited }: CardAmount) =>
  unlimited ? appStrings.card.unlimited : [amount, type].filter(Boolean).join(' ');

/** "rămas din 60 GB" */
export function totalText({ tileType, hideTotal, totalAmount }: CardComponentProps) {
  if (!totalAmount || totalAmount.unlimited || (hideTotal && tileType !== 'cvt')) return '';
  const { amount, type } = totalAmount;
  if (type === texts.whatYouWant) return tileType === 'cvt' ? type : `${appStrings.card.ramasdin} ${type}`;
  return `${tileType === 'cvt' ? texts.from : appStrings.card.ramasdin} ${amount} ${type}`;
}

export const currencyOf = ({ tileType }: CardComponentProps) => (tileType === 'factura' ? ' lei' : '€');

/** Returns the amount with its currency, and the label. */
export function getExtraCost({ aditionalCostText, aditionalCostCurrency = '' }: CardComponentProps) {
  if (!aditionalCostText) return [];
  const [cost, ...label] = aditionalCostText.split(',');
  return [`${cost}${aditionalCostCurrency === 'EUR' ? '€' : aditionalCostCurrency}`, label.join(',')];
}

/** Returns the tile's content, and what a tap does, as one text for screen readers. */
export function getTileAccessibilityLabel(tile: CardComponentProps) {
  const { remainingAmount, invoiceAmount, invoiceDueDate, renewalDays, paginationCount = 0, activeIndex = 0 } = tile;
  const hasAmount = /\d/.test(`${invoiceAmount}`);
  return [
    tile.title,
    tile.subTitle,
    remainingAmount && `${remainingText(remainingAmount)} ${totalText(tile)}`.trim(),
    hasAmount && `${invoiceAmount}${currencyOf(tile)}`,
    invoiceDueDate && `${tile.invoiceText} ${invoiceDueDate}`,
    getExtraCost(tile).join(' '),
    tile.showGracePeriod ? texts.flexExpired : renewalDays && texts.renewsIn(renewalDays),
    tile.showSeeMore ? texts.seeDetails : tile.tapHint,
    paginationCount > 1 && texts.pageOf(activeIndex + 1, paginationCount),
  ]
    .filter(Boolean)
    .join(', ');
}
