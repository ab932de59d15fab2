/*
 * Renders a set of app components one below another, without labels. Three of them react to input:
 * the calendar keeps the pressed day, the veil over `ScreenContainer` is switched by the last
 * button, and the collapsible list receives its questions from a constant. The other callbacks are
 * empty.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BackgroundView } from '../../App/Components/BackgroundView';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { CollapsibleComponent } from '../../App/Components/Controls/CollapsibleComponent';
import { ProgressBarComponent } from '../../App/Components/Controls/ProgressBarComponent';
import { WarningTriangleIcon } from '../../App/Components/Controls/WarningTriangleIcon';
import { Calender } from '../../App/Components/Forms/Calender';
import { DashboardHeader } from '../../App/Components/Frame/DashboardHeader';
import { ScreenContainer } from '../../App/Components/Frame/ScreenContainer';
import { Loading } from '../../App/Components/Notices/Loading';
import { LottieSpinner } from '../../App/Components/Notices/LottieSpinner';
import { Card } from '../../App/Components/Tiles/Card';
import { DefaultCellViewer } from '../../App/Components/Tiles/DefaultCellViewer';
import { Fonts } from '../../App/Theme/AppTheme';

/**
 * Answers are HTML strings, covering bold text, a link and a list. The second title is long on
 * purpose of showing how a heading wraps, next to a short one.
 */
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

/**
 * The cell viewer appears with a short title, a long title and no title while loading. The
 * progress bars cover both ends and a middle value: 0, 25 and 100.
 */
export function Parts() {
  // Starts between the `currentDate` 2030-01-08 and the `maxDate` 2030-01-22 given below, so the
  // first render has a valid selection. Days are kept as year-month-day strings, the form in which
  // `onDayPress` delivers them.
  const [day, setDay] = useState('2030-01-12');
  // Starts veiled. The button that flips this flag stands outside the `ScreenContainer`, so it
  // stays reachable while the content beneath the veil is covered.
  const [isLoading, setLoading] = useState(true);
  return (
    <>
      <DashboardHeader title="Detaliile contului" handleCloseButton={() => {}} />
      <CollapsibleComponent data={QUESTIONS} />
      <DefaultCellViewer title="Numere de telefon" onPress={() => {}} />
      <DefaultCellViewer title="Persoane autorizate să administreze contul" onPress={() => {}} />
      <DefaultCellViewer loading />
      <Card style={styles.card}>
        <Text style={styles.text}>2,5 GB rămas din 10 GB</Text>
        {[0, 25, 100].map((progress) => (
          <ProgressBarComponent key={progress} progress={progress} />
        ))}
      </Card>
      <Calender
        currentDate="2030-01-08"
        maxDate="2030-01-22"
        selectedDate={day}
        onDayPress={({ dateString }) => setDay(dateString)}
      />
      <Loading />
      <View style={styles.spinners}>
        <LottieSpinner />
        <LottieSpinner spinnerStyles={{ width: 90, height: 90 }} />
        <LottieSpinner spinnerColor="white" />
      </View>
      <View style={styles.screen}>
        <BackgroundView>
          <View style={styles.content}>
            <Text style={styles.text}>BackgroundView</Text>
          </View>
        </BackgroundView>
      </View>
      <View style={styles.screen}>
        <ScreenContainer isLoading={isLoading}>
          <View style={styles.content}>
            <WarningTriangleIcon />
            <ActionButton text="Sub văl nu se apasă" onPress={() => {}} />
          </View>
        </ScreenContainer>
      </View>
      <ActionButton text="Văl" type="secondary" marginTop={0} onPress={() => setLoading(!isLoading)} />
    </>
  );
}

/**
 * `screen` gives its two containers a fixed 240 to fill within the page, and the grey behind
 * `spinners` keeps the white one visible.
 */
const styles = StyleSheet.create({
  card: { margin: 0, gap: 12 },
  text: { ...Fonts.quorvel.regular, fontSize: 16, color: '#333333' },
  spinners: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around', backgroundColor: '#cccccc' },
  screen: { height: 240 },
  content: { padding: 16, alignItems: 'center' },
});
