import { FoundationTheme } from 'rn-qlx-foundation';

/** `npm run pictures` creates the image files. tools/pictures/table.mjs lists what each image shows. */
export const Images = {
  chevronRightRed: FoundationTheme.Images.ic_chevron_right_red,
  icClock: require('../Images/Icons/icClockHiLightTheme.svg'),
  icInfoCircleGrey: require('../Images/Icons/icInfoCircleGrey.svg'),
  mobileDark: require('../Images/Icons/mobileDark.svg'),
  routerDark: require('../Images/Icons/routerDark.svg'),
  tvDark: require('../Images/Icons/tvDark.svg'),
};

const LightImages = { icInfoRed: require('../Images/Icons/icInfoRed.svg') };
const DarkImages: typeof LightImages = { icInfoRed: require('../Images/Icons/icInfoCircleRed.svg') };

export const getThemeImages = (name?: string) => (name === 'dark' ? DarkImages : LightImages);
