import { use } from 'react';
import { ScreenLanguageContext } from '../../Localisation/accessibilityLabels';
import { ADDRESS_TEXTS } from '../../Localisation/addressTexts';
import { useRegistrationLocaleTexts } from '../Frame/useRegistrationLocaleTexts';

/** `isTranslated` selects the texts of the registration, in the language selected there. */
export function useAddressTexts(isTranslated = false) {
  const texts = ADDRESS_TEXTS[use(ScreenLanguageContext)];
  const { county, city } = useRegistrationLocaleTexts();
  if (!isTranslated) return texts;
  return {
    ...texts,
    county: county.label,
    counties: county.label,
    noCounty: city.county_empty,
    city: county.choose_city,
  };
}
