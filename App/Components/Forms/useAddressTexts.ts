import { use } from 'react';
import { ADDRESS_TEXTS } from '../../Localisation/addressTexts';
import { ScreenLanguage } from '../../Localisation/spoken';
import { useChosenTexts } from '../Frame/useChosenTexts';

/** The translated ones speak the language that was chosen for the registration. */
export function useAddressTexts(isTranslated = false) {
  const texts = ADDRESS_TEXTS[use(ScreenLanguage)];
  const { county, city } = useChosenTexts();
  if (!isTranslated) return texts;
  return {
    ...texts,
    county: county.label,
    counties: county.label,
    noCounty: city.county_empty,
    city: county.choose_city,
  };
}
