/*
 * Shows the controls of rn-qlx-foundation as named states, each group passed to ThemedPart as an
 * object from state name to element. Where a control comes in many types, that object is built
 * from the type list, and special cases are added after it. Controls that need a value get it from
 * WithState, or from the small components at the end when they need hooks or several linked views.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AnimationView,
  Badge,
  BadgeTypesList,
  FoundationTheme,
  Icon,
  PercentageIndicator,
  QLButton,
  QLText,
  setupContentTranslationObject,
  Toggle,
} from 'rn-qlx-foundation';
import { Blink } from 'rn-qlx-foundation/Components/Blink';
import { CategoryFilter } from 'rn-qlx-foundation/Components/CategoryFilter';
import { IconButton } from 'rn-qlx-foundation/Components/IconButton';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { ScrollableTabs } from 'rn-qlx-foundation/Components/ScrollableTabs';
import { SelectionDot } from 'rn-qlx-foundation/Components/SelectionDot';
import { ThemedCheckBox } from 'rn-qlx-foundation/Components/ThemedCheckBox';
import { noop, Stage, WithState } from './Part';
import { ThemedPart } from './ThemedPart';

/**
 * useTheme is still a hook after being taken out of FoundationTheme, so it may be called in a
 * component but not here at module level.
 */
const { DarkThemeColors, getThemeImages, TypesList, useTheme } = FoundationTheme;
// Runs once, when the module is first imported, so the text is registered before
// FoundationControls can render.
setupContentTranslationObject({ shop_addons_see_all_categories: 'toate' });
/**
 * Each name is at once the state name, the key, the glyph and the accessibility label. A repeated
 * name would vanish without an error, because Object.fromEntries keeps the last entry for a key.
 */
const GLYPHS = [
  'arrow-left',
  'arrow-right',
  'arrow-up',
  'arrow-down',
  'check',
  'clock',
  'close',
  'info',
  'plus',
  'refresh',
] as const;
/**
 * The ids are what the selection holds. It starts as an empty array, choosing 8 makes it [8], and
 * a call with undefined empties it again. As the array is replaced and not extended, one category
 * at most is selected at a time.
 */
const CATEGORIES = [
  { id: 7, name: 'telefoane' },
  { id: 8, name: 'tablete' },
  { id: 9, name: 'căști și boxe' },
];

/**
 * In the spread objects the literal keys come last, so a type that had the same name as one of
 * them, such as "disabled", would be overwritten. The secondary text is placed on a dark red
 * Stage, the other types on a transparent one. In the group of dots the state is the chosen
 * option, starting at 0, and each dot compares its own number with it, so selecting one clears the
 * others.
 */
export const FoundationControls = () => (
  <>
    <ThemedPart
      name="QLText"
      states={{
        'without a type': <QLText>Text</QLText>,
        ...Object.fromEntries(
          TypesList.map((type) => [
            type,
            <Stage key={type} color={type === 'secondary' ? '#990000' : 'transparent'}>
              <QLText type={type} i18nKey="Text: {0}" placeHolders={[type]} />
            </Stage>,
          ]),
        ),
      }}
    />
    <ThemedPart
      name="QLButton"
      states={{
        ...Object.fromEntries(
          ([...TypesList, 'quaternary', 'quinary'] as const).map((type) => [
            type,
            <QLButton key={type} type={type} title="Plătește factura" onPress={noop} />,
          ]),
        ),
        disabled: <QLButton title="Plătește factura" disabled onPress={noop} />,
        'secondary, disabled': (
          <QLButton
            type="secondary"
            title="Plătește factura"
            disabled
            disabledTextStyle={{ color: 'white' }}
            onPress={noop}
          />
        ),
        'with icons': (
          <QLButton
            title="Adaugă"
            onPress={noop}
            leftIcon={{ type: 'simpleLine', name: 'plus', color: 'white', containerStyle: { marginRight: 10 } }}
            rightIcon={{ type: 'simpleLine', name: 'arrow-right', color: 'white', containerStyle: { marginLeft: 10 } }}
          />
        ),
        'always dark': (
          <QLButton
            type="secondary"
            title="Plătește factura"
            forceTheme={{ force: true, theme: DarkThemeColors }}
            onPress={noop}
          />
        ),
        'long text': <QLButton title="Un text mult prea lung pentru un singur rând de buton" onPress={noop} />,
      }}
    />
    <ThemedPart
      name="LinkButton, IconButton"
      isInRow
      states={{
        link: <LinkButton title="Sari peste" textStyle={{ color: '#999999' }} onPress={noop} />,
        icon: <Settings />,
      }}
    />
    <ThemedPart
      name="Badge"
      isInRow
      states={Object.fromEntries(BadgeTypesList.map((type) => [type, <Badge key={type} type={type} text="Activ" />]))}
    />
    <ThemedPart
      name="Toggle"
      isInRow
      states={{
        off: <Toggle accessibilityLabel="Off" />,
        on: <Toggle accessibilityLabel="On" initialValue />,
        'small, off': <Toggle accessibilityLabel="Small, off" size="small" />,
        'small, on': <Toggle accessibilityLabel="Small, on" size="small" initialValue />,
        disabled: <Toggle accessibilityLabel="Disabled" size="small" initialValue disabled />,
      }}
    />
    <ThemedPart
      name="Icon"
      isInRow
      states={Object.fromEntries(
        GLYPHS.map((name) => [
          name,
          <Icon key={name} type="simpleLine" name={name} color="#999999" size={26} accessibilityLabel={name} />,
        ]),
      )}
    />
    <ThemedPart
      name="SelectionDot, ThemedCheckBox"
      isInRow
      states={{
        'three options': (
          <WithState initial={0}>
            {(selected, setSelected) => (
              <View style={{ flexDirection: 'row', gap: 16 }}>
                {[0, 1, 2].map((option) => (
                  <SelectionDot
                    key={option}
                    accessibilityLabel={`Choice ${option}`}
                    selected={option === selected}
                    onPress={() => setSelected(option)}
                  />
                ))}
              </View>
            )}
          </WithState>
        ),
        checkbox: (
          <WithState initial={true}>
            {(isOn, setOn) => <ThemedCheckBox accessibilityLabel="Agree" value={isOn} onValueChange={setOn} />}
          </WithState>
        ),
        disabled: <ThemedCheckBox accessibilityLabel="Disabled" value disabled />,
      }}
    />
    <ThemedPart
      name="CategoryFilter"
      states={{
        loading: <CategoryFilter isLoading />,
        loaded: (
          <WithState<readonly (string | number)[]> initial={[]}>
            {(selected, setSelected) => (
              <CategoryFilter
                filterData={CATEGORIES}
                selectedCategories={selected}
                setSelectedCategories={(id) => setSelected(id === undefined ? [] : [id])}
              />
            )}
          </WithState>
        ),
      }}
    />
    <ThemedPart name="ScrollableTabs" states={{ 'of equal width, and scrollable': <Tabs /> }} />
    <ThemedPart name="PercentageIndicator" states={{ 'filling up': <Percentages /> }} />
    <ThemedPart
      name="AnimationView, Blink"
      states={{
        'started by a button': <Movements />,
        blinking: (
          <Blink>
            <QLText>Nou</QLText>
          </Blink>
        ),
      }}
    />
  </>
);

/**
 * A component of its own, so that the hook runs where this element is rendered, beneath
 * ThemedPart. Called in FoundationControls, it would read the theme from above ThemedPart instead.
 */
function Settings() {
  // The image set is picked by the name of the current theme on each render, so the icon follows a
  // change of theme.
  const { ic_settings } = getThemeImages(useTheme().name);
  return <IconButton label="Setări" image={ic_settings} onPress={noop} />;
}

function Tabs() {
  // Shared by both tab rows, so the line at the top names the tab reported last, whichever row it
  // came from. It stays empty until one of them calls back.
  const [selected, setSelected] = useState('');
  // A plain function that returns an element, not a component. map also passes it an index, which
  // it ignores. The label is the key, so labels within a row must differ.
  const page = (name: string) => (
    <ScrollableTabs.Tab key={name}>
      <QLText style={{ padding: 16 }}>{`Pagina ${name}`}</QLText>
    </ScrollableTabs.Tab>
  );
  // The two rows take different data: the first has plain strings and hands a string to
  // onSelectedTab, so setSelected fits directly; the second has objects, so the label is taken out
  // first. In the first row the pages come from a second copy of the label list, and both copies
  // must keep the same order for a tab to match its page. The second row has no pages at all.
  return (
    <>
      <QLText>{`Selected: ${selected}`}</QLText>
      <Stage height={100} color="transparent">
        <ScrollableTabs data={['Apeluri', 'Mesaje', 'Date']} onSelectedTab={setSelected}>
          {['Apeluri', 'Mesaje', 'Date'].map(page)}
        </ScrollableTabs>
      </Stage>
      <Stage height={60} color="transparent">
        <ScrollableTabs
          scrollable
          initialActiveTab={1}
          data={['Recomandate', 'Telefoane', 'Tablete', 'Accesorii', 'Internet'].map((label) => ({ label }))}
          onSelectedTab={({ label }) => setSelected(label)}
        />
      </Stage>
    </>
  );
}

function Percentages() {
  // A new number gives the View a new key, which makes React mount the bars afresh and so replay
  // them. Going from 0 to 1 is enough; the number itself has no other use.
  const [round, setRound] = useState(0);
  // The button is a sibling of the keyed View and so survives the replay. In the vertical group
  // the delay grows by 100 per position, so the bar for 100, at position 2, waits 200. The values
  // are keys too and must stay distinct.
  return (
    <>
      <View key={round} style={{ gap: 16 }}>
        <PercentageIndicator value={30} animate />
        <PercentageIndicator value={70} animate animationType="scaleUp" color="#007c92" duration={1000} />
        <PercentageIndicator value={50} isAnimated={false} />
        <View style={{ flexDirection: 'row', height: 120, gap: 24 }}>
          {[80, 35, 100, 0, 60].map((value, position) => (
            <PercentageIndicator
              key={value}
              type="vertical"
              value={value}
              animate
              animationType="scaleUp"
              delay={100 * position}
            />
          ))}
        </View>
      </View>
      <QLButton type="secondary" title="Again" onPress={() => setRound(round + 1)} />
    </>
  );
}

function Movements() {
  // Flips between false and true with each press and goes to both AnimationViews, so neither can
  // run without the other. The arrow has two effects over one course: at input 0.5 it is fully
  // transparent, and at 1 it is visible again and shifted by 120. The text goes from grey to red
  // over the same input range but is given no duration of its own.
  const [run, setRun] = useState(false);
  return (
    <>
      <View style={{ flexDirection: 'row' }}>
        <AnimationView
          run={run}
          duration={600}
          interpolateValues={[
            { inputRange: [0, 0.5, 1], outputRange: [1, 0, 1], effect: 'opacity' },
            { inputRange: [0, 1], outputRange: [0, 120], effect: 'translateX', type: 'transform' },
          ]}
        >
          <Icon type="simpleLine" name="arrow-right" color="#999999" size={30} />
        </AnimationView>
      </View>
      <AnimationView
        type="text"
        run={run}
        interpolateValues={{ inputRange: [0, 1], outputRange: ['#999999', '#e60000'], effect: 'color' }}
      >
        A text that changes its colour
      </AnimationView>
      <QLButton type="secondary" title="Run" onPress={() => setRun(!run)} />
    </>
  );
}
