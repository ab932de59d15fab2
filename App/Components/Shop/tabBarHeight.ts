/** In points. The shop's screens leave this much space at the end of their content. */
export const TAB_BAR_HEIGHT = 65;
