/** "Bârlad" as "Barlad". */
export const plainLetters = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '');

/** What a search compares: "Franța" is found by "frant". */
export const searchable = (text: string) => plainLetters(text).toLowerCase();
