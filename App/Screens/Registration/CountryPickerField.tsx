import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { IconButton } from '../../Components/Controls/IconButton';
import { ChoiceList } from '../../Components/Forms/ChoiceList';
import { PickerField } from '../../Components/Forms/PickerField';
import { PickerLayer } from '../../Components/Forms/PickerLayer';
import { SearchField } from '../../Components/Forms/SearchField';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { Spinner } from '../../Components/Notices/Spinner';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { toSearchText } from '../../Localisation/removeDiacritics';
import { useAppSelector } from '../../Store/hooks';
import { type IssuingCountry, PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';

interface Props {
  value?: IssuingCountry;
  error?: boolean;
  onValueChange: (country: IssuingCountry) => void;
}

export function CountryPickerField({ value, error, onValueChange }: Props) {
  const texts = useRegistrationLocaleTexts();
  const countries = useAppSelector(PrepaidRegSelectors.selectCountries);
  const isLoading = useAppSelector(PrepaidRegSelectors.selectLoading);
  const [isOpen, setOpen] = useState(false);
  const [text, setText] = useState('');
  const searchInputRef = useRef<TextInput>(null);
  const searchText = toSearchText(text.trim());
  const matchingCountries = searchText
    ? countries.filter(({ name }) => toSearchText(name).includes(searchText))
    : countries;
  const close = () => {
    setText('');
    setOpen(false);
  };
  return (
    <>
      <PickerField
        label={texts.prepaid_screen_tab3_select_label}
        value={value?.name}
        hasError={error}
        onPress={() => {
          Keyboard.dismiss();
          store.dispatch(PrepaidRegActions.getCountriesListAttempt());
          setOpen(true);
        }}
      />
      <PickerLayer
        isOpen={isOpen}
        label={texts.prepaid_screen_tab3_select_label}
        onClose={() => setOpen(false)}
        onShown={() => searchInputRef.current?.focus()}
        header={
          <>
            <IconButton label={useAccessibilityLabels().close} onPress={close}>
              <LineGlyph name="arrow-left" size={25} />
            </IconButton>
            <View style={styles.search}>
              <SearchField
                ref={searchInputRef}
                hasSearchIcon={false}
                value={text}
                onChangeText={setText}
                placeholder={texts.prepaid_screen_tab3_select_modal_search_label}
              />
            </View>
          </>
        }
      >
        {isLoading ? (
          <Spinner style={styles.loading} />
        ) : (
          <ChoiceList
            items={matchingCountries}
            keyOf={({ code }) => code}
            rowOf={({ name }) => ({ title: name })}
            selectedKey={value?.code}
            searchText={searchText}
            empty={countries.length === 0 ? texts.general_error : undefined}
            onChoose={(country) => {
              close();
              onValueChange(country);
            }}
          />
        )}
      </PickerLayer>
    </>
  );
}

const styles = StyleSheet.create({
  search: { flex: 1, flexDirection: 'row', paddingVertical: 8, paddingRight: Spacing.screen },
  loading: { padding: 20 },
});
