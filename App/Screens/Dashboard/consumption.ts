import type { CardAmount } from '../../Components/Tiles/tileTexts';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { formatUsage } from '../../Localisation/usage';
import type { ShortBalance } from '../../Store/dashboard';

interface Consumption {
  title: string;
  remainingAmount?: CardAmount;
  totalAmount?: CardAmount;
  tileType?: 'data' | 'vas' | 'cvt';
}

const read = (amount: ShortBalance['totalAmount']) => Number(amount) || 0;
const minutes = (seconds: ShortBalance['totalAmount']) => read(seconds) / 60;

function data(title: string, { remainingAmount, totalAmount, amountUnit }: ShortBalance, customerType?: string) {
  const total = formatUsage(totalAmount ?? 0, amountUnit, customerType);
  return {
    title,
    tileType: 'data' as const,
    remainingAmount: formatUsage(remainingAmount ?? 0, amountUnit, customerType),
    totalAmount: total && Number(total.amount) ? total : { amount: 0, type: 'MB' },
  };
}

function pieces(title: string, { remainingAmount, totalAmount }: ShortBalance, type: string): Consumption {
  const remaining = { amount: Math.round(read(remainingAmount)), type };
  const total = totalAmount === undefined || totalAmount === null ? remaining : { amount: read(totalAmount), type };
  return { title, tileType: 'vas', remainingAmount: remaining, totalAmount: total };
}

function describe(balance: ShortBalance, customerType?: string): Consumption {
  const { amountTypeId: kind, amountUnit, remainingAmount, totalAmount } = balance;
  const national = kind + texts.national;
  switch (kind) {
    case 'data':
      return data(texts.data, balance, customerType);
    case 'chunk':
      return data(national, balance, customerType);
    case 'sms':
      return pieces(national, balance, 'sms');
    case 'vas':
      return pieces(texts.benefits + texts.national, balance, texts.minutesAndMessages);
    case 'voice':
      return {
        title: texts.voice,
        remainingAmount: { amount: minutes(remainingAmount).toFixed(2), type: '' },
        totalAmount: { amount: Number(minutes(totalAmount).toFixed(2)), type: texts.available },
      };
    case 'cvt':
      return amountUnit === 'sec'
        ? {
            title: texts.youHave,
            tileType: 'cvt',
            remainingAmount: { amount: minutes(remainingAmount).toFixed(2), type: '' },
            totalAmount: { amount: minutes(totalAmount).toFixed(0), type: texts.minutesOrMessages },
          }
        : {
            title: texts.youStillHave,
            tileType: 'cvt',
            remainingAmount: { amount: read(remainingAmount).toFixed(2) },
            totalAmount: { amount: read(totalAmount).toFixed(2), type: texts.whatYouWant },
          };
    default:
      return pieces(kind, balance, amountUnit);
  }
}

const UNLIMITED_TYPES: Record<string, string | undefined> = { sms: 'Sms', data: 'Data', voice: 'Minute' };

/** What the card of one allowance says. */
export function consumptionTile(balance: ShortBalance, customerType?: string) {
  const { amountTypeId: kind, amountUnit, remainingAmount, totalAmount, hideTotal } = balance;
  const tile = describe(balance, customerType);
  if (amountUnit === 'unl') {
    const unlimited = { amount: 0, type: UNLIMITED_TYPES[kind], unlimited: true };
    return { ...tile, remainingAmount: unlimited, totalAmount: unlimited, progress: 100, errorMessage: '', hideTotal };
  }
  const hasAmount = remainingAmount != null || totalAmount != null;
  return {
    ...tile,
    hideTotal,
    progress: read(totalAmount) === 0 ? 0 : (read(remainingAmount) / read(totalAmount)) * 100,
    errorMessage: hasAmount ? '' : `Error in displaying ${kind} details`,
  };
}

const DAY = 24 * 60 * 60 * 1000;

/** Days until the allowances start anew; 0 on the day itself and for an unknown one. */
export function getRenewaleDays(billCycleDate: number | string | undefined, now = new Date()) {
  const cycleDay = Number(billCycleDate);
  if (!cycleDay) return 0;
  const [year, month, today] = [now.getFullYear(), now.getMonth() + (now.getDate() > cycleDay ? 1 : 0), now.getDate()];
  const lastDay = new Date(year, month + 1, 0).getDate();
  // In UTC, where every day has 24 hours.
  return (Date.UTC(year, month, Math.min(cycleDay, lastDay)) - Date.UTC(year, now.getMonth(), today)) / DAY;
}
