/** What the tab bar covers of the shop's screens: so much is kept free at the end of what they hold. */
export const TAB_BAR_HEIGHT = 65;
