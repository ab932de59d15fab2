import { useRef } from 'react';
import { StyleSheet, Text, type TextInput } from 'react-native';
import { PickerLayer } from '../../Components/Forms/PickerLayer';
import { SearchableList } from '../../Components/Forms/SearchableList';
import { Notice } from '../../Components/Notices/Notice';
import { Spinner } from '../../Components/Notices/Spinner';
import { appStrings } from '../../Localisation/appStrings';
import { toSearchText } from '../../Localisation/removeDiacritics';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { Spacing, typography } from '../../Theme/AppTheme';
import { Flag } from './Flag';
import { loadTariffs } from './requests';

const { countrySearch: texts } = appStrings;

interface Props {
  isVisible: boolean;
  countries: Country[];
  handleSelectCountry: (country: Country) => void;
  onClose: () => void;
}

const nameOf = ({ countryName }: Country) => countryName;
const rowOf = (country: Country, index: number) => ({
  title: country.countryName,
  image: <Flag country={country} />,
  testID: `Roaming-Country-${index + 1}`,
});

/** Countries whose name starts with the search text. Before the user types, only the popular ones. */
export function CountrySearchModal({ isVisible, countries, handleSelectCountry, onClose }: Props) {
  const field = useRef<TextInput>(null);
  return (
    <PickerLayer
      isOpen={isVisible}
      label={texts.countrySearchTitle}
      onClose={onClose}
      onShown={() => field.current?.focus()}
    >
      <SearchableList
        ref={field}
        search={(text) =>
          countries.filter(({ countryName, isPopular }) =>
            text ? toSearchText(countryName).startsWith(text) : isPopular,
          )
        }
        placeholder={texts.countrySearchInputText}
        onClose={onClose}
        fieldTestID="Roaming-Search-Input"
        closeTestID="Roaming-Close-Search-Input"
        header={(text) =>
          text || countries.length === 0 ? null : (
            <Text accessibilityRole="header" style={styles.title}>
              {texts.countrySearchPopular}
            </Text>
          )
        }
        keyOf={nameOf}
        rowOf={rowOf}
        mark="none"
        empty={countries.length === 0 ? <MissingCountries /> : undefined}
        onChoose={(country) => {
          handleSelectCountry(country);
          onClose();
        }}
      />
    </PickerLayer>
  );
}

function MissingCountries() {
  const isLoading = useAppSelector((state) => state.countries.loading);
  if (isLoading) return <Spinner style={styles.loading} />;
  return (
    <Notice
      text={appStrings.standardRates.standardRatesErrorMessage}
      action={{ text: appStrings.standardRates.standardRatesRetryButton, onPress: loadTariffs }}
    />
  );
}

const styles = StyleSheet.create({
  loading: { padding: Spacing.page },
  title: { ...typography.heading, paddingHorizontal: Spacing.screen, paddingVertical: 12 },
});
