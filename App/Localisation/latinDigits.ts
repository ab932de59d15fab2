/** Typed by phones that are set to Arabic, Persian, Nepali or Bengali. */
const OTHER_DIGITS = '٠١٢٣٤٥٦٧٨٩۰۱۲۳۴۵۶۷۸۹०१२३४५६७८९০১২৩৪৫৬৭৮৯';
const OTHER_DIGIT = new RegExp(`[${OTHER_DIGITS}]`, 'g');

/** "٠٧٣٣" → "0733". Also converts the Arabic decimal separator to a point. */
export const toLatinDigits = (text: string) =>
  text.replace(OTHER_DIGIT, (digit) => String(OTHER_DIGITS.indexOf(digit) % 10)).replace('٫', '.');
