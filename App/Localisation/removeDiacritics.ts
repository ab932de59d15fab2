export const removeDiacritics = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '');

/** "Franța" → "franta", so that a search for "frant" finds it. */
export const toSearchText = (text: string) => removeDiacritics(text).toLowerCase();
