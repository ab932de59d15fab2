export interface Usage {
  amount: number | string;
  /** Unit, such as "GB" or "sms". */
  type: string;
}

const wholeOrTwoDecimals = (value: number) => (Number.isInteger(value) ? value : value.toFixed(2));

/**
 * Formats an allowance, which arrives in kilobytes. Prepaid customers always see megabytes, like in the names of their
 * offers.
 */
export function formatUsage(value: number | string, unit: string, customerType?: string | null): Usage | undefined {
  if (unit === 'sms' || unit === 'unl') return { amount: value, type: unit };
  if (unit !== 'kb') return undefined;
  const megabytes = (Number.parseInt(`${value}`, 10) || 0) / 1024;
  const gigabytes = megabytes / 1024;
  if (gigabytes < 1 || customerType?.toLowerCase() === 'prepaid') return { amount: megabytes.toFixed(0), type: 'MB' };
  if (gigabytes > 999) return { amount: wholeOrTwoDecimals(gigabytes / 1024), type: 'TB' };
  return { amount: wholeOrTwoDecimals(gigabytes), type: 'GB' };
}

/**
 * Rounds to three significant digits, but never before the decimal point: 1234, 123, 12.3, 1.23. Used only by the operator's
 * other apps.
 */
export function formatUsageNumber(value: number | string) {
  const number = Number.parseFloat(`${value}`) || 0;
  const scale = 10 ** (number >= 100 ? 0 : number >= 10 ? 1 : 2);
  return Math.round(number * scale) / scale;
}

/** 2500.5 → "2,500.5". Used only by the operator's other apps. */
export const formatThousands = (value: number | string) =>
  `${value}`.replace(/^-?\d+/, (integerPart) => integerPart.replace(/\B(?=(\d{3})+$)/g, ','));
