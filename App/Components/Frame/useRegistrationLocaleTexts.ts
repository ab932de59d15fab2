import { useRegistrationTexts } from '../../Localisation/useRegistrationTexts';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** Returns the texts of the registration, in the language selected there. */
export const useRegistrationLocaleTexts = () =>
  useRegistrationTexts(useAppSelector(PrepaidRegSelectors.selectLanguage));
