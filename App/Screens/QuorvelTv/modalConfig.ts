import { quorvelTvTexts } from '../../Localisation/quorvelTvTexts';
import type { QtvModalContent } from '../../Store/quorvelTv';
import { IS_SMALL_DEVICE } from '../../Theme/AppTheme';

type ByContent<T> = { [Content in QtvModalContent]?: T };

export const MODAL_TITLE_CONFIG: ByContent<string> = quorvelTvTexts.sheetTitles;

const height = (small: `${number}%`, other: `${number}%`) => (IS_SMALL_DEVICE ? small : other);

/** Minimum height of the sheet, relative to the screen. */
export const MODAL_HEIGHT_CONFIG: ByContent<`${number}%`> = {
  editDevice: height('45%', '40%'),
  resetPin: height('35%', '30%'),
  qtvListError: height('50%', '45%'),
  renameDeviceError: height('65%', '50%'),
  resetPinError: height('65%', '50%'),
  resetPinSuccess: height('65%', '50%'),
};
export const DEFAULT_HEIGHT = height('90%', '80%');
