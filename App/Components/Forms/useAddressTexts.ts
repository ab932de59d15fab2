import { ADDRESS_TEXTS } from '../../Localisation/addressTexts';
import { useChosenTexts } from '../Frame/useChosenTexts';

/** The translated ones speak the language that was chosen for the registration. */
export function useAddressTexts(isTranslated = false): typeof ADDRESS_TEXTS {
  const { county, city } = useChosenTexts();
  if (!isTranslated) return ADDRESS_TEXTS;
  return {
    ...ADDRESS_TEXTS,
    county: county.label,
    counties: county.label,
    noCounty: city.county_empty,
    city: county.choose_city,
  };
}
