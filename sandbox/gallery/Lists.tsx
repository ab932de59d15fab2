import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { IconButton } from '../../App/Components/Controls/IconButton';
import { ChoiceField } from '../../App/Components/Forms/ChoiceField';
import { ChoiceList } from '../../App/Components/Forms/ChoiceList';
import { CityTypeahead } from '../../App/Components/Forms/CityTypeahead';
import { ContactsPicker } from '../../App/Components/Forms/ContactsPicker';
import { CountyPicker } from '../../App/Components/Forms/CountyPicker';
import { PickerField } from '../../App/Components/Forms/PickerField';
import { PickerLayer } from '../../App/Components/Forms/PickerLayer';
import { SearchableList } from '../../App/Components/Forms/SearchableList';
import { SearchField } from '../../App/Components/Forms/SearchField';
import type { County } from '../../App/Localisation/counties';
import { Spacing } from '../../App/Theme/AppTheme';
import { Images } from '../../App/Theme/Images';
import { BodyText, noop, Part, Stage, WithState } from './Part';
import { WithStore } from './WithStore';

const LINES = Array.from({ length: 300 }, (_, line) => `0722 ${String(100_200 + 37 * line).replace(/(...)$/, ' $1')}`);

const ACCOUNTS = [
  { id: '1', name: 'Construcții Montaj Stoica & Asociații S.R.L. – punctul de lucru Brașov Tractorul', isOpen: true },
  { id: '2', name: 'Ana Pop', isOpen: true },
  { id: '3', name: '0733 300 400', isOpen: false },
];
const sibiu = { code: 'SB', name: 'Sibiu' };

const Picture = ({ source }: { source: number }) => <Image source={source} style={styles.image} />;

export const Lists = () => (
  <WithStore>
    <Part
      name="SearchableList"
      states={{
        'scrolled to the selected item': (
          <Stage height={460}>
            <WithState initial={LINES[140]}>
              {(line, setLine) => (
                <SearchableList
                  placeholder="Caută număr…"
                  keyboardType="numeric"
                  search={(text) => LINES.filter((number) => number.includes(text))}
                  keyOf={(number) => number}
                  rowOf={(title) => ({ title, note: 'Abonament', image: <Picture source={Images.icORBMobile} /> })}
                  selectedKey={line}
                  onChoose={setLine}
                  mark="radio"
                />
              )}
            </WithState>
          </Stage>
        ),
      }}
    />
    <Part
      name="ChoiceList"
      states={{
        'with a disabled option': (
          <Stage height={200}>
            <WithState initial="2">
              {(account, setAccount) => (
                <ChoiceList
                  items={ACCOUNTS}
                  keyOf={({ id }) => id}
                  rowOf={({ name, isOpen }) => ({
                    title: name,
                    image: <Picture source={Images.icBan} />,
                    isDisabled: !isOpen,
                    aside: isOpen ? undefined : 'neeligibil',
                  })}
                  selectedKey={account}
                  onChoose={({ id }) => setAccount(id)}
                  mark="arrow"
                />
              )}
            </WithState>
          </Stage>
        ),
      }}
    />
    <Part
      name="SearchField"
      states={{
        empty: <SearchField value="" onChangeText={noop} placeholder="Caută magazin" />,
        filled: (
          <WithState initial="Piața Unirii">
            {(text, setText) => <SearchField value={text} onChangeText={setText} placeholder="Caută stradă" />}
          </WithState>
        ),
      }}
    />
    <Part name="ContactsPicker" states={{ 'requests the permission when it opens': <Contacts /> }} />
    <Address />
    <Part
      name="ChoiceField"
      states={{
        'label as the placeholder': (
          <WithState initial="">
            {(account, setAccount) => (
              <ChoiceField
                label="Contul de client"
                title="Contul de client"
                value={ACCOUNTS.find(({ id }) => id === account)?.name}
                items={ACCOUNTS}
                keyOf={({ id }) => id}
                rowOf={({ name }) => ({ title: name })}
                selectedKey={account}
                onChoose={({ id }) => setAccount(id)}
              />
            )}
          </WithState>
        ),
        'many options, with a search': (
          <WithState initial="">
            {(line, setLine) => (
              <ChoiceField
                label="Număr"
                title="Alege numărul"
                placeholder="Alege numărul"
                searchPlaceholder="Caută numărul"
                value={line}
                items={LINES}
                keyOf={(item) => item}
                rowOf={(title) => ({ title })}
                selectedKey={line}
                onChoose={setLine}
              />
            )}
          </WithState>
        ),
      }}
    />
    <Part
      name="PickerField"
      states={{
        empty: <PickerField label="Magazin" placeholder="Alege magazinul" onPress={noop} />,
        selectedKey: (
          <PickerField
            label="Magazin"
            value="Piața Unirii 1, lângă stația de metrou, București"
            placeholder=""
            onPress={noop}
          />
        ),
        failed: <PickerField label="Magazin" placeholder="Alege magazinul" hasError onPress={noop} />,
        disabled: <PickerField label="Magazin" placeholder="Alege magazinul" disabled onPress={noop} />,
      }}
    />
    <Part
      name="PickerLayer"
      states={{
        'opened by a button': (
          <WithState initial={false}>
            {(isOpen, setOpen) => (
              <>
                <ActionButton text="Deschide" marginTop={0} onPress={() => setOpen(true)} />
                <PickerLayer
                  isOpen={isOpen}
                  onClose={() => setOpen(false)}
                  header={
                    <IconButton label="Închide" onPress={() => setOpen(false)}>
                      <LineGlyph name="close" />
                    </IconButton>
                  }
                >
                  <View style={{ padding: Spacing.screen }}>
                    <BodyText>Aici stă lista.</BodyText>
                  </View>
                </PickerLayer>
              </>
            )}
          </WithState>
        ),
      }}
    />
  </WithStore>
);

function Contacts() {
  const [isOpen, setOpen] = useState(false);
  const [number, setNumber] = useState('');
  if (!isOpen) return <ActionButton text="Alege din agendă" marginTop={0} onPress={() => setOpen(true)} />;
  return (
    <View>
      <BodyText>{`Number: ${number}`}</BodyText>
      <ContactsPicker setPhoneNumber={setNumber} />
    </View>
  );
}

function Address() {
  const [county, setCounty] = useState<County>();
  const [city, setCity] = useState('');
  return (
    <>
      <Part
        name="CountyPicker"
        states={{
          'without a value': (
            <CountyPicker
              label="Județ"
              value={county}
              onValueChange={(selected) => {
                setCounty(selected);
                setCity('');
              }}
            />
          ),
          failed: <CountyPicker label="Județ cu greșeală" error="lipsă" onValueChange={noop} simpleMode />,
          disabled: <CountyPicker label="Județ blocat" value={sibiu} disabled onValueChange={noop} />,
        }}
      />
      <Part
        name="CityTypeahead"
        states={{
          'of the county above': (
            <CityTypeahead
              label="Localitate"
              county={county}
              searchString={city}
              onChangeText={setCity}
              onSuggestionTap={({ name }) => setCity(name)}
            />
          ),
          failed: (
            <CityTypeahead
              label="Localitate cu greșeală"
              error="lipsă"
              county={sibiu}
              searchString=""
              onChangeText={noop}
              onSuggestionTap={noop}
              isTranslated
            />
          ),
          disabled: (
            <CityTypeahead
              label="Localitate blocată"
              disabledProp
              county={sibiu}
              searchString="Avrig"
              onChangeText={noop}
              onSuggestionTap={noop}
            />
          ),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({ image: { width: 28, height: 28 } });
