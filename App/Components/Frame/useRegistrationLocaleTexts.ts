import { useTranslatedTexts } from '../../Localisation/registrationTranslations';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** Returns the texts of the registration, in the language selected there. */
export const useRegistrationLocaleTexts = () => useTranslatedTexts(useAppSelector(PrepaidRegSelectors.selectLanguage));
