import { useRegistrationTexts } from '../../Localisation/useRegistrationTexts';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** The texts of the registration in the language that the customer has chosen there. */
export const useRegistrationLocaleTexts = () =>
  useRegistrationTexts(useAppSelector(PrepaidRegSelectors.selectLanguage));
