import { useRegistrationTexts } from '../../Localisation/useRegistrationTexts';
import { useStoreState } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** The texts of the registration in the language that the customer has chosen there. */
export const useChosenTexts = () => useRegistrationTexts(useStoreState(PrepaidRegSelectors.selectLanguage));
