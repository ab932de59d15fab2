import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { getRomanianDate } from '../../Localisation/dates';
import { formatUsage } from '../../Localisation/usage';
import type { ShortBalance } from '../../Store/dashboard';
import { parseAmount } from '../../Store/tools/schema';
import type { CardAmount } from './tileTexts';

interface Consumption {
  remainingAmount?: CardAmount;
  totalAmount?: CardAmount;
  tileType?: 'data' | 'vas' | 'cvt';
}

interface Amounts {
  unit: string;
  remaining: number;
  total: number;
}

const toMinutes = (seconds: number) => seconds / 60;

const toDataConsumption = ({ unit, remaining, total }: Amounts, customerType?: string): Consumption => ({
  tileType: 'data',
  remainingAmount: formatUsage(remaining, unit, customerType),
  totalAmount: total ? formatUsage(total, unit, customerType) : { amount: 0, type: 'MB' },
});

const toCountedConsumption = ({ remaining, total }: Amounts, type: string): Consumption => ({
  tileType: 'vas',
  remainingAmount: { amount: Math.round(remaining), type },
  totalAmount: { amount: total, type },
});

const toVoiceConsumption = ({ remaining, total }: Amounts): Consumption => ({
  remainingAmount: { amount: toMinutes(remaining).toFixed(2), type: '' },
  totalAmount: { amount: Number(toMinutes(total).toFixed(2)), type: texts.available },
});

const toCvtConsumption = ({ unit, remaining, total }: Amounts): Consumption =>
  unit === 'sec'
    ? {
        tileType: 'cvt',
        remainingAmount: { amount: toMinutes(remaining).toFixed(2), type: '' },
        totalAmount: { amount: toMinutes(total).toFixed(0), type: texts.minutesOrMessages },
      }
    : {
        tileType: 'cvt',
        remainingAmount: { amount: remaining.toFixed(2) },
        totalAmount: { amount: total.toFixed(2), type: texts.whatYouWant },
      };

function toConsumption(kind: string, amounts: Amounts, customerType?: string): Consumption {
  if (kind === 'data' || kind === 'chunk') return toDataConsumption(amounts, customerType);
  if (kind === 'voice') return toVoiceConsumption(amounts);
  if (kind === 'cvt') return toCvtConsumption(amounts);
  return toCountedConsumption(
    amounts,
    kind === 'vas' ? texts.minutesAndMessages : kind === 'sms' ? kind : amounts.unit,
  );
}

function titleOf(kind: string, unit: string) {
  if (kind === 'data') return texts.data;
  if (kind === 'voice') return texts.voice;
  if (kind === 'cvt') return unit === 'sec' ? texts.youHave : texts.youStillHave;
  return (kind === 'vas' ? texts.benefits : kind) + texts.national;
}

/** Other units are rejected, because the amounts would be wrong. */
const KNOWN_UNITS: Record<string, string[] | undefined> = {
  data: ['kb'],
  chunk: ['kb'],
  voice: ['sec'],
  cvt: ['sec', 'num'],
};
/** Other allowances are counted, and their unit has many names. */
const isKnownUnit = (kind: string, unit: string) => KNOWN_UNITS[kind]?.includes(unit) ?? !['kb', 'sec'].includes(unit);

const UNLIMITED_TYPES: Record<string, string | undefined> = { sms: 'Sms', data: 'Data', voice: 'Minute' };

export function getConsumptionTileProps(balance: ShortBalance, customerType?: string) {
  const { amountTypeId: kind = '', amountUnit: unit = '' } = balance;
  const title = titleOf(kind, unit);
  if (kind && unit === 'unl') {
    const unlimited = { amount: 0, type: UNLIMITED_TYPES[kind], unlimited: true };
    return { title, remainingAmount: unlimited, totalAmount: unlimited, progress: 100 };
  }
  const remaining = parseAmount(balance.remainingAmount);
  if (!kind || remaining === undefined || !isKnownUnit(kind, unit)) {
    const { ShortBalanceListError } = appStrings.dashboard;
    return { title, errorMessage: kind ? `Error in displaying ${kind} details` : ShortBalanceListError };
  }
  const total = parseAmount(balance.totalAmount);
  return {
    title,
    ...toConsumption(kind, { unit, remaining, total: total ?? remaining }, customerType),
    hideTotal: balance.hideTotal || total === undefined,
    progress: total ? (remaining / total) * 100 : 0,
  };
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** Days until the allowances renew. 0 on the day itself, and if the day is unknown. `today` is the date in Romania. */
export function getRenewaleDays(billCycleDate: number | string | undefined, today = getRomanianDate()) {
  const cycleDay = Number(billCycleDate);
  if (!cycleDay) return 0;
  const [year, month, day] = today.split('-').map(Number);
  const renewalMonth = day > cycleDay ? month + 1 : month;
  const lastDay = new Date(Date.UTC(year, renewalMonth, 0)).getUTCDate();
  return (Date.UTC(year, renewalMonth - 1, Math.min(cycleDay, lastDay)) - Date.parse(today)) / DAY_MS;
}
