import type { PropsWithChildren } from 'react';
import { ScreenLanguageContext } from '../../Localisation/accessibilityLabels';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** Around a screen of the registration: its controls speak as its texts are written. */
export const RegistrationLanguageProvider = ({ children }: PropsWithChildren) => (
  <ScreenLanguageContext value={useAppSelector(PrepaidRegSelectors.selectLanguage)}>{children}</ScreenLanguageContext>
);
