/** From the digit before the control digit to the first. */
const WEIGHTS = [2, 3, 5, 7, 1, 2, 3, 5, 7];

/** Whether it is the tax code of a Romanian company: the last digit follows from the others. */
export function validateCui(value: number | string) {
  const digits = String(Number(String(value).replace(/\D/g, '') || Number.NaN));
  if (!/^\d{2,10}$/.test(digits)) return false;
  const [control, ...others] = [...digits].reverse().map(Number);
  const sum = others.reduce((total, digit, position) => total + digit * WEIGHTS[position], 0);
  return control === ((sum * 10) % 11) % 10;
}

/** "ROMÂNIA … CUI 9876544", or the digits alone. */
const IS_CODE = /RO.*C|^\d+$/;

/** The first text that says a tax code, as it was read. */
export const findCui = (texts: string[]) => texts.find((text) => IS_CODE.test(text.toUpperCase()) && validateCui(text));
