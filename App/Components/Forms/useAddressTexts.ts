import { ADDRESS_TEXTS } from '../../Localisation/addressTexts';
import { useRegistrationTexts } from '../../Localisation/useRegistrationTexts';
import { useStoreState } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';

/** The translated ones speak the language that was chosen for the registration. */
export function useAddressTexts(isTranslated = false): typeof ADDRESS_TEXTS {
  const { county, city } = useRegistrationTexts(useStoreState(PrepaidRegSelectors.selectLanguage));
  if (!isTranslated) return ADDRESS_TEXTS;
  return {
    ...ADDRESS_TEXTS,
    county: county.label,
    counties: county.label,
    noCounty: city.county_empty,
    city: county.choose_city,
  };
}
