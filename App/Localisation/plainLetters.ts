/** "Bârlad" as "Barlad". */
export const plainLetters = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '');
