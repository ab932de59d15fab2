import type { PropsWithChildren } from 'react';
import { ScreenLanguageContext } from '../../Localisation/accessibilityLabels';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** Sets the language of shared components to that of the registration. */
export const RegistrationLanguageProvider = ({ children }: PropsWithChildren) => (
  <ScreenLanguageContext value={useAppSelector(PrepaidRegSelectors.selectLanguage)}>{children}</ScreenLanguageContext>
);
