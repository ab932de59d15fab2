import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, Text, TextInput } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { ADDRESS_TEXTS } from '../../Localisation/addressTexts';
import { appStrings } from '../../Localisation/appStrings';
import type { County } from '../../Localisation/counties';
import { SPOKEN } from '../../Localisation/spoken';
import { type City, locationService } from '../../Services/locations';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { TemplateTheme } from '../../Theme/TemplateTheme';
import { IconButton } from '../Controls/IconButton';
import { Touchable } from '../Controls/Touchable';
import { PickerField } from './PickerField';
import { PickerLayer } from './PickerLayer';
import { useAddressTexts } from './useAddressTexts';

interface Props {
  /** The city's name so far; the form keeps it. */
  searchString: string;
  /** Only its cities are found; without one the field can't be opened. */
  county?: Partial<County>;
  label: string;
  error?: string | null;
  onSuggestionTap: (city: City) => void;
  onChangeText: (text: string) => void;
  disabledProp?: boolean;
  /** With the texts of the registration. */
  isTranslated?: boolean;
}

export function CityTypeahead(props: Props) {
  const { searchString, county, label, error, onSuggestionTap, onChangeText, disabledProp, isTranslated } = props;
  const texts = useAddressTexts(isTranslated);
  const field = useRef<TextInput>(null);
  const [isOpen, setOpen] = useState(false);
  /** What was typed since the search was opened: only that is looked for. */
  const [typed, setTyped] = useState('');
  const answer = useCities(typed, county?.code);

  const change = (text: string) => {
    setTyped(text);
    onChangeText(text);
  };
  const close = () => {
    setTyped('');
    setOpen(false);
  };
  const leave = () => {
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
        isPale={disabledProp}
        onPress={() => county?.code && setOpen(true)}
      />
      <PickerLayer
        isOpen={isOpen}
        onClose={leave}
        onShown={() => field.current?.focus()}
        header={
          <>
            <IconButton label={SPOKEN.back} onPress={leave} style={styles.leave}>
              <LineGlyph name="arrow-left" size={25} />
            </IconButton>
            <TextInput
              ref={field}
              value={searchString}
              onChangeText={change}
              placeholder={texts.search}
              accessibilityLabel={texts.search}
              placeholderTextColor={Colors.qlAluminium}
              selectionColor={Colors.qlBlueLagoon}
              returnKeyType="done"
              autoCorrect={false}
              style={styles.search}
            />
            {searchString !== '' && (
              <IconButton label={SPOKEN.clear} onPress={() => change('')}>
                <LineGlyph name="close" size={25} />
              </IconButton>
            )}
          </>
        }
      >
        <FlatList
          data={answer.cities}
          keyExtractor={({ id, name }) => String(id ?? name)}
          keyboardShouldPersistTaps="handled"
          ListHeaderComponent={
            answer.isSearching ? <ActivityIndicator color={Colors.qlRed} style={styles.note} /> : null
          }
          ListEmptyComponent={answer.note ? <Text style={[styles.name, styles.note]}>{answer.note}</Text> : null}
          renderItem={({ item }) => (
            <Touchable
              style={styles.row}
              onPress={() => {
                close();
                onSuggestionTap(item);
              }}
            >
              <Text numberOfLines={1} style={styles.name}>
                {item.name}
              </Text>
            </Touchable>
          )}
        />
      </PickerLayer>
    </>
  );
}

interface Answer {
  cities: City[];
  isSearching?: boolean;
  /** Why there are none. */
  note?: string;
}

/** An answer counts only while its text and county are the current ones. */
function useCities(text: string, countyCode?: string): Answer {
  const [answer, setAnswer] = useState<Answer>({ cities: [] });
  useEffect(() => {
    if (text.length < 3) return setAnswer({ cities: [] });
    let isCurrent = true;
    const search = async (): Promise<Answer> => {
      try {
        const cities = await locationService.searchCity(text, countyCode);
        return { cities, note: ADDRESS_TEXTS.noneFound };
      } catch {
        return { cities: [], note: appStrings.COMMON.serviceDown };
      }
    };
    const timer = setTimeout(async () => {
      setAnswer(({ cities }) => ({ cities, isSearching: true }));
      const found = await search();
      if (isCurrent) setAnswer(found);
    }, 200);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [text, countyCode]);
  return answer;
}

const styles = StyleSheet.create({
  leave: { width: '15%' },
  search: {
    flex: 1,
    height: 56,
    ...Fonts.quorvel.regular,
    fontSize: 18,
    color: '#333333',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  row: {
    height: 52,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: TemplateTheme.Colors.steel,
  },
  name: { fontSize: 17, color: '#333333', ...Fonts.quorvel.regular },
  note: { padding: 20, textAlign: 'center' },
});
