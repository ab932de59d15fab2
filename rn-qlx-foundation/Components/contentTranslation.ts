let texts = new Map<string, string | undefined>();

/** Replaces the previous table. */
export function setupContentTranslationObject(table: Record<string, string | undefined>) {
  texts = new Map(Object.entries(table));
}

/**
 * Returns the text of a key, with {0}, {1} … replaced by `values` and {name} by the option of that name. A key without
 * a text is returned itself, because amounts, dates and the operator's own titles are passed as keys too.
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
