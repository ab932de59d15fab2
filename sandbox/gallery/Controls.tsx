import { type ComponentProps, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { BoldText } from '../../App/Components/Controls/BoldText';
import { ChoiceRow } from '../../App/Components/Controls/ChoiceRow';
import { Dots } from '../../App/Components/Controls/Dots';
import { Heading } from '../../App/Components/Controls/Heading';
import { IconButton } from '../../App/Components/Controls/IconButton';
import { IconCheckBox } from '../../App/Components/Controls/IconCheckBox';
import { RefreshIcon } from '../../App/Components/Controls/RefreshIcon';
import { Section } from '../../App/Components/Controls/Section';
import { SwipeableTabs } from '../../App/Components/Controls/SwipeableTabs';
import { Touchable } from '../../App/Components/Controls/Touchable';
import { WarningTriangleIcon } from '../../App/Components/Controls/WarningTriangleIcon';
import {
  CollapsibleComponent,
  CustomButton,
  LocalizedText,
  ProgressBarComponent,
  QLButton,
  RadioButton,
} from '../../App/OtherApps/AppComponents';
import { Carousel } from '../../App/Screens/Shop/Carousel';
import { hideHeaderOnScroll } from '../../App/Screens/TopUp/hideHeaderOnScroll';
import { Colors, Fonts, Spacing, surface, typography } from '../../App/Theme/AppTheme';
import { BodyText, noop, Part, Stage, WithState } from './Part';

const QUESTIONS = [
  {
    title: 'Cum activez roamingul?',
    content: [{ value: '<p>Din aplicație, la <b>Roaming</b>. Vezi și <a href="https://localhost/">tarifele</a>.</p>' }],
  },
  {
    title: 'Ce se întâmplă dacă depășesc traficul inclus în abonament cât timp sunt în străinătate?',
    content: [
      {
        value: '<ul><li>în Uniunea Europeană plătești tariful standard</li><li>în rest, traficul se oprește</li></ul>',
      },
    ],
  },
];

const ROWS = Array.from({ length: 30 }, (_, row) => `Rândul ${row + 1}`);

type ButtonProps = Partial<Extract<ComponentProps<typeof ActionButton>, { localized?: false }>>;

const Button = (props: ButtonProps) => <ActionButton text="Plătește factura" marginTop={0} onPress={noop} {...props} />;

export const Controls = () => (
  <>
    <Part
      name="Heading"
      states={{
        title: <Heading size="title">Sumar comandă</Heading>,
        heading: <Heading>Dispozitive</Heading>,
        subheading: <Heading size="subheading">Metoda de plată</Heading>,
      }}
    />
    <Part
      name="Section"
      states={{
        'with a title': (
          <Section title="Dispozitive">
            <BodyText>Televizorul din sufragerie</BodyText>
          </Section>
        ),
      }}
    />
    <Part
      name="ActionButton"
      states={{
        primary: <Button />,
        disabled: <Button disabled />,
        loading: <Button loading />,
        'loading, with a localised text': (
          <ActionButton localized screen="billing" textKey="payNow" marginTop={0} onPress={noop} loading />
        ),
        outlined: <Button text="Renunță" mode="outlined" />,
        'outlined, disabled': <Button text="Renunță" mode="outlined" disabled />,
        'outlined, loading': <Button text="Renunță" mode="outlined" loading />,
        'outlined in red': (
          <Button
            text="Plătește cu cardul"
            mode="outlined"
            customBorderColor={Colors.qlRed}
            customTextStyle={{ color: Colors.qlRed }}
          />
        ),
        secondary: <Button text="Secundar" type="secondary" />,
        dark: <Button text="Închis" type="dark" />,
        selected: <Button text="Ales" type="selected" />,
        default: <Button text="Altă opțiune" type="default" />,
        'with an icon': <Button text="Salvează" icon={(props) => <LineGlyph name="check" {...props} />} />,
        'long text': <Button text="Continuă cu înregistrarea reprezentantului legal al firmei" />,
        narrow: <Button text="Continuă" maxWidth={180} />,
        white: (
          <Stage color={Colors.qlMineshaft}>
            <Button text="Alb" type="white" />
          </Stage>
        ),
        'white, outlined': (
          <Stage color={Colors.qlMineshaft}>
            <Button text="Contur alb" type="white" mode="outlined" />
          </Stage>
        ),
      }}
    />
    <Part
      name="QLButton"
      states={{
        'with custom styles': (
          <QLButton text="Un buton simplu" buttonPress={noop} buttonStyle={styles.plain} textStyle={styles.red} />
        ),
      }}
    />
    <Part
      name="CustomButton"
      states={{
        'with a localised text': (
          <CustomButton
            screen="COMMON"
            textKey="tryAgainNetwork"
            onPress={noop}
            buttonStyle={styles.plain}
            textStyle={styles.red}
          />
        ),
      }}
    />
    <Part
      name="Touchable"
      states={{
        enabled: (
          <Touchable onPress={noop}>
            <BodyText>Se apasă</BodyText>
          </Touchable>
        ),
        busy: (
          <Touchable isBusy onPress={noop}>
            <BodyText>Nu se apasă a doua oară</BodyText>
          </Touchable>
        ),
      }}
    />
    <Part
      name="IconButton"
      isInRow
      states={{
        close: (
          <IconButton label="Închide" onPress={noop}>
            <LineGlyph name="close" />
          </IconButton>
        ),
        refresh: (
          <IconButton label="Actualizează" onPress={noop}>
            <RefreshIcon color="#333333" />
          </IconButton>
        ),
      }}
    />
    <Part
      name="ChoiceRow"
      states={{
        checkbox: (
          <WithState initial={true}>
            {(isAccepted, setAccepted) => (
              <ChoiceRow kind="checkbox" isChosen={isAccepted} onPress={() => setAccepted(!isAccepted)}>
                <BodyText>
                  Sunt de acord cu <BoldText>termenii și condițiile</BoldText> și cu prelucrarea datelor mele personale.
                </BodyText>
              </ChoiceRow>
            )}
          </WithState>
        ),
        'checkbox, disabled': (
          <ChoiceRow kind="checkbox" isChosen disabled onPress={noop}>
            <BodyText>Salvează cardul</BodyText>
          </ChoiceRow>
        ),
        radio: (
          <WithState initial="0722 100 200">
            {(selected, setSelected) =>
              ['0722 100 200', '0733 300 400'].map((number) => (
                <ChoiceRow key={number} kind="radio" isChosen={number === selected} onPress={() => setSelected(number)}>
                  <BodyText>{number}</BodyText>
                </ChoiceRow>
              ))
            }
          </WithState>
        ),
      }}
    />
    <Part
      name="RadioButton"
      isInRow
      states={{ free: <RadioButton selected={false} />, selected: <RadioButton selected /> }}
    />
    <Part
      name="IconCheckBox"
      isInRow
      states={{
        free: <IconCheckBox />,
        checked: <IconCheckBox checked />,
        small: <IconCheckBox checked size={16} borderRadius={2} />,
        'large, green': (
          <IconCheckBox checked size={40} borderRadius={20} backgroundColor="#428600" borderColor="#428600" />
        ),
      }}
    />
    <Part
      name="Expandable"
      states={{
        'opened by a button': (
          <WithState initial={false}>
            {(isOpen, setOpen) => (
              <View>
                <Button text="Detalii" type="secondary" onPress={() => setOpen(!isOpen)} />
                <Expandable isOpen={isOpen}>
                  <Stage>
                    <BodyText>Factura cuprinde abonamentul și convorbirile din decembrie.</BodyText>
                  </Stage>
                </Expandable>
              </View>
            )}
          </WithState>
        ),
      }}
    />
    <Part
      name="SwipeableTabs"
      states={{
        'changed by a tap or a swipe': (
          <Stage height={160}>
            <WithState initial={0}>
              {(index, setIndex) => <SwipeableTabs tabs={TABS} index={index} onChange={setIndex} />}
            </WithState>
          </Stage>
        ),
      }}
    />
    <Part name="hideHeaderOnScroll" states={{ 'hides the header while scrolling down': <Hiding /> }} />
    <Part name="CollapsibleComponent" states={{ 'one at a time': <CollapsibleComponent data={QUESTIONS} /> }} />
    <Part
      name="Carousel"
      states={{
        'three slides': (
          <Carousel
            data={['#e60000', '#007c92', '#428600']}
            width={328}
            itemWidth={250}
            renderItem={(color) => <View style={[styles.slide, { backgroundColor: color }]} />}
          />
        ),
      }}
    />
    <Part
      name="Dots"
      states={{
        'the second of four': <Dots count={4} activeIndex={1} />,
        'on an image': (
          <Stage color={Colors.qlMineshaft}>
            <Dots count={4} activeIndex={1} isOnImage />
          </Stage>
        ),
      }}
    />
    <Part
      name="ProgressBarComponent"
      states={{
        '0 %': <ProgressBarComponent progress={0} />,
        '25 %': <ProgressBarComponent progress={25} />,
        '100 %': <ProgressBarComponent progress={100} />,
      }}
    />
    <Part
      name="BoldText, LocalizedText"
      states={{
        'in a text': (
          <Text style={typography.body}>
            Suma de plată este de <BoldText>142.50 lei</BoldText>.
          </Text>
        ),
        localised: <LocalizedText screen="billing" textKey="payNow" textStyle={typography.body} />,
      }}
    />
    <Part
      name="RefreshIcon, WarningTriangleIcon"
      isInRow
      states={{
        refresh: <RefreshIcon color="#333333" />,
        warning: <WarningTriangleIcon />,
        'warning, small': <WarningTriangleIcon width={14} height={14} />,
      }}
    />
  </>
);

const TABS = ['Cost control', 'Flex și oferte', 'Istoric reîncărcări', 'Servicii'].map((title) => ({
  key: title,
  title,
  scene: (
    <ScrollView tabIndex={0}>
      <BodyText>{title}</BodyText>
    </ScrollView>
  ),
}));

function Hiding() {
  const [isShown, setShown] = useState(true);
  return (
    <Stage height={400}>
      <Expandable isOpen={isShown}>
        <View style={styles.header}>
          <BodyText>Credit</BodyText>
          <Text style={typography.figure}>7.35 €</Text>
        </View>
      </Expandable>
      <ScrollView tabIndex={0} contentContainerStyle={styles.rows} {...hideHeaderOnScroll(isShown, setShown)}>
        {ROWS.map((row) => (
          <View key={row} style={surface}>
            <BodyText>{row}</BodyText>
          </View>
        ))}
      </ScrollView>
    </Stage>
  );
}

const styles = StyleSheet.create({
  plain: { alignItems: 'center', padding: 12 },
  red: { ...Fonts.quorvel.bold, fontSize: 18, color: Colors.qlRed },
  header: { padding: Spacing.screen },
  rows: { padding: Spacing.screen, gap: Spacing.tiles, backgroundColor: Colors.qlDarkerGrey },
  slide: { height: 120, margin: 8, borderRadius: 6 },
});
