import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { County } from '../../Localisation/counties';
import { type City, locationService } from '../../Services/locations';
import { Spacing } from '../../Theme/AppTheme';
import { BackButton } from '../Controls/BackAndCloseButtons';
import { Notice } from '../Notices/Notice';
import { Spinner } from '../Notices/Spinner';
import { ChoiceList } from './ChoiceList';
import { PickerField } from './PickerField';
import { PickerLayer } from './PickerLayer';
import { SearchField } from './SearchField';
import { useAddressTexts } from './useAddressTexts';

interface Props {
  /** Value of the field, also while the user is typing. */
  searchString: string;
  /** Limits the search. Without a county, the field can't be opened. */
  county?: Partial<County>;
  label: string;
  error?: string | null;
  onSuggestionTap: (city: City) => void;
  onChangeText: (text: string) => void;
  disabledProp?: boolean;
  /** Use the texts of the registration, in the language selected there. */
  isTranslated?: boolean;
}

export function CityTypeahead(props: Props) {
  const { searchString, county, label, error, onSuggestionTap, onChangeText, disabledProp, isTranslated } = props;
  const texts = useAddressTexts(isTranslated);
  const field = useRef<TextInput>(null);
  const [isOpen, setOpen] = useState(false);
  /** Text entered since the search was opened. The previous value isn't searched. */
  const [searchText, setSearchText] = useState('');
  const result = useCitySearch(searchText, county?.code);

  /**
   * Whether the user tapped "done" on the keyboard. If the search then finds nothing or fails, the text is accepted as
   * typed.
   */
  const [isSubmitted, setSubmitted] = useState(false);
  const hasNoMatch = result.text === searchText && result.cities.length === 0;

  const change = (text: string) => {
    setSearchText(text.trim());
    setSubmitted(false);
    onChangeText(text);
  };
  const close = useCallback(() => {
    setSearchText('');
    setSubmitted(false);
    setOpen(false);
  }, []);
  useEffect(() => {
    if (isSubmitted && hasNoMatch) close();
  }, [isSubmitted, hasNoMatch, close]);
  const cancel = () => {
    onChangeText('');
    close();
  };

  return (
    <>
      <PickerField
        label={label}
        value={county?.code && (searchString || texts.city)}
        placeholder={texts.noCounty}
        hasError={!!error}
        isDimmed={disabledProp}
        onPress={() => county?.code && setOpen(true)}
      />
      <PickerLayer
        isOpen={isOpen}
        label={label}
        onClose={cancel}
        onShown={() => field.current?.focus()}
        header={
          <>
            <BackButton size={25} onPress={cancel} style={styles.leave} />
            <View style={styles.search}>
              <SearchField
                ref={field}
                hasSearchIcon={false}
                value={searchString}
                onChangeText={change}
                placeholder={texts.search}
                returnKeyType="done"
                onSubmitEditing={() => setSubmitted(true)}
              />
            </View>
          </>
        }
      >
        <ChoiceList
          items={result.cities}
          keyOf={({ id, name }) => String(id ?? name)}
          rowOf={({ name }) => ({ title: name })}
          searchText={searchText}
          mark="none"
          empty={
            result.hasResponse ? (
              <Notice
                kind={result.hasFailed ? 'error' : 'nothing'}
                text={result.hasFailed ? texts.failed : texts.noneFound}
                action={{ text: texts.keep(searchText), onPress: close }}
              />
            ) : (
              ''
            )
          }
          header={result.isSearching ? <Spinner style={styles.searching} /> : null}
          onChoose={(city) => {
            close();
            onSuggestionTap(city);
          }}
        />
      </PickerLayer>
    </>
  );
}

interface CitySearchResult {
  text: string;
  cities: City[];
  isSearching?: boolean;
  /** Whether the request has completed, successfully or not. */
  hasResponse?: boolean;
  hasFailed?: boolean;
}

/** Debounced. Responses for a previous text or county are ignored. */
function useCitySearch(text: string, countyCode?: string): CitySearchResult {
  const [result, setResult] = useState<CitySearchResult>({ text: '', cities: [] });
  useEffect(() => {
    if (text.length < 3) return setResult({ text, cities: [] });
    let isCurrent = true;
    const search = async (): Promise<CitySearchResult> => {
      try {
        const cities = await locationService.searchCity(text, countyCode);
        return { text, cities, hasResponse: true };
      } catch {
        return { text, cities: [], hasResponse: true, hasFailed: true };
      }
    };
    const timer = setTimeout(async () => {
      setResult((previous) => ({ ...previous, isSearching: true }));
      const searchResult = await search();
      if (isCurrent) setResult(searchResult);
    }, 200);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [text, countyCode]);
  return result;
}

const styles = StyleSheet.create({
  leave: { width: '15%' },
  search: { flex: 1, flexDirection: 'row', paddingVertical: 8, paddingRight: Spacing.screen },
  searching: { padding: 20 },
});
