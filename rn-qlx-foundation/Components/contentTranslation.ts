let texts = new Map<string, string | undefined>();

/** Takes the place of the table before it. */
export function setupContentTranslationObject(table: Record<string, string | undefined>) {
  texts = new Map(Object.entries(table));
}

/**
 * The text of a key, with {0}, {1} … replaced by the values and {name} by the option of that name. A key without a
 * text is shown itself: amounts, dates and the operator's own titles come as keys too, and some of them as numbers.
 */
export function translate(
  key?: string | number | null,
  values: readonly (string | number)[] = [],
  options: object = {},
): string {
  const replacements = new Map(Object.entries({ ...options, ...values }));
  const text = String(texts.get(String(key)) ?? key ?? '');
  return text.replace(/\{(\w+)\}/g, (mark, name) => String(replacements.get(name) ?? mark));
}

export const contentTranslation = { setupContentTranslationObject, translate };
