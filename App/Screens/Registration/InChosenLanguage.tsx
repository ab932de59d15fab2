import type { PropsWithChildren } from 'react';
import { ScreenLanguage } from '../../Localisation/spoken';
import { useStoreState } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** Around a screen of the registration: its controls speak as its texts are written. */
export const InChosenLanguage = ({ children }: PropsWithChildren) => (
  <ScreenLanguage value={useStoreState(PrepaidRegSelectors.selectLanguage)}>{children}</ScreenLanguage>
);
