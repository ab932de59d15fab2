/** Around the tiles, and between them. */
export const MARGIN = 14;
export const GAP = 10;
