import type { PropsWithChildren } from 'react';
import { ScreenLanguage } from '../../Localisation/accessibilityLabels';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** Around a screen of the registration: its controls speak as its texts are written. */
export const InChosenLanguage = ({ children }: PropsWithChildren) => (
  <ScreenLanguage value={useAppSelector(PrepaidRegSelectors.selectLanguage)}>{children}</ScreenLanguage>
);
