import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '../../Components/Controls/Heading';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { useAppSelector } from '../../Store/hooks';
import { type IssuingCountry, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { Spacing } from '../../Theme/AppTheme';
import { CountryPickerField } from './CountryPickerField';
import { DocumentRow } from './DocumentRow';
import { TabPage } from './TabPage';

const OCR_DOCUMENT_TYPES = {
  IdCard: { documentType: 'CI', needsBack: true },
  Passport: { documentType: 'PASSPORT', needsBack: false },
  ResPermit: { documentType: 'RESIDENCE_PERMIT', needsBack: true },
} as const;

export function ForeignCitizenTab() {
  const texts = useRegistrationLocaleTexts();
  const [country, setCountry] = useState<IssuingCountry>();
  return (
    <TabPage>
      <Heading size="subheading">{texts.prepaid_screen_tab3_content_title}</Heading>
      <CountryPickerField value={country} onValueChange={setCountry} />
      {country && (
        <View style={styles.documents}>
          <Heading size="subheading">{texts.prepaid_screen_tab1_subtitle}</Heading>
          <Documents country={country} />
        </View>
      )}
    </TabPage>
  );
}

/** Foreign citizens can also use a Romanian residence permit, whatever their country. */
function Documents({ country }: { country: IssuingCountry }) {
  const texts = useRegistrationLocaleTexts();
  const idTypes = useAppSelector(PrepaidRegSelectors.selectIdTypes);
  const permit = useAppSelector(PrepaidRegSelectors.selectRoResPermIdCode);
  const findIdType = (typeName: string) =>
    idTypes.find(({ country: code, name }) => code === country.code && name === typeName);
  const createChoice = (kind: keyof typeof OCR_DOCUMENT_TYPES, idType: number | null) => ({
    ...OCR_DOCUMENT_TYPES[kind],
    idType,
    personType: 'CS' as const,
  });
  const card = findIdType('Identity Card');
  const passport = findIdType('Passport');
  return (
    <>
      {card && (
        <DocumentRow
          title={`${texts.prepaid_screen_tab3_choice1} ${country.name}`}
          choice={createChoice('IdCard', card.id)}
        />
      )}
      {passport && (
        <DocumentRow title={texts.prepaid_screen_tab3_choice2} choice={createChoice('Passport', passport.id)} />
      )}
      <DocumentRow title={texts.prepaid_screen_tab3_choice3} choice={createChoice('ResPermit', permit)} />
    </>
  );
}

const styles = StyleSheet.create({ documents: { marginTop: Spacing.page } });
