import { useState } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { CityTypeahead } from '../../App/Components/Forms/CityTypeahead';
import { CountyPicker } from '../../App/Components/Forms/CountyPicker';
import { FormMessage } from '../../App/Components/Forms/FormMessage';
import { OutlinedTextInput } from '../../App/Components/Forms/OutlinedTextInput';
import type { County } from '../../App/Localisation/counties';
import { createStore } from '../../App/Shell/createStore';

const sibiu = { code: 'SB', name: 'Sibiu' };
const ignore = () => {};

export function Address() {
  const [store] = useState(createStore);
  const [county, setCounty] = useState<County>();
  const [city, setCity] = useState('');
  return (
    <Provider store={store}>
      <View>
        <OutlinedTextInput label="Strada" value="Calea Victoriei 12" marginTop={0} />
        <CountyPicker
          label="Județ"
          value={county}
          onValueChange={(chosen) => {
            setCounty(chosen);
            setCity('');
          }}
        />
        <CityTypeahead
          label="Localitate"
          county={county}
          searchString={city}
          onChangeText={setCity}
          onSuggestionTap={({ name }) => setCity(name)}
        />
      </View>
      <View>
        <CountyPicker label="Județ cu greșeală" error="lipsă" onValueChange={ignore} simpleMode />
        <FormMessage message="Județul este obligatoriu" isVisible />
        <CountyPicker label="Județ blocat" value={sibiu} disabled onValueChange={ignore} />
        <CityTypeahead
          label="Localitate cu greșeală"
          error="lipsă"
          county={sibiu}
          searchString=""
          onChangeText={ignore}
          onSuggestionTap={ignore}
          isTranslated
        />
        <CityTypeahead
          label="Localitate blocată"
          disabledProp
          county={sibiu}
          searchString="Avrig"
          onChangeText={ignore}
          onSuggestionTap={ignore}
        />
      </View>
    </Provider>
  );
}
