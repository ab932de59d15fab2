/** "Bârlad" as "Barlad". */
export const removeDiacritics = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '');

/** What a search compares: "Franța" is found by "frant". */
export const toSearchText = (text: string) => removeDiacritics(text).toLowerCase();
