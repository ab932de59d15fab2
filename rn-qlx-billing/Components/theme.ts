import { FoundationTheme } from 'rn-qlx-foundation';

const { Colors } = FoundationTheme;

export const LightColors = {
  cardBackgroundColorThree: Colors.white,
  loaderContentColor: Colors.lightGrayTwo,
  loaderSweepColor: Colors.offWhite,
  yearColor: Colors.blackTwoRGBA(0.7),
};

export const DarkColors: typeof LightColors = {
  cardBackgroundColorThree: Colors.thinDark,
  loaderContentColor: Colors.very_dark_grey,
  loaderSweepColor: Colors.smoothGrey,
  yearColor: Colors.whiteRGBA(0.5),
};

export const getThemeColors = (name?: string) => (name === 'dark' ? DarkColors : LightColors);
