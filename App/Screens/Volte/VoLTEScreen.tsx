import { useNavigation } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Heading } from '../../Components/Controls/Heading';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { Notice } from '../../Components/Notices/Notice';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { BARRING_LABELS, DIVERSION_LABELS, volteTexts as texts } from '../../Localisation/volteTexts';
import { useAppSelector, usePhoneNumber } from '../../Store/hooks';
import { store } from '../../Store/store';
import { type Barrings, type CallServices, type Diversions, VolteActions } from '../../Store/volte';
import { Colors, Spacing, surface } from '../../Theme/AppTheme';
import { DiversionForm } from './DiversionForm';
import { ServiceRow } from './ServiceRow';

const loadCallServices = () => store.dispatch(VolteActions.getVolteAttempt());

/** Call diversion and call barring. */
export const VoLTEScreen = withPageTracker(function VoLTEScreen() {
  const isEligible = useAppSelector(({ volte }) => volte.showVolte);
  const isLoading = useAppSelector(({ volte }) => volte.loading);
  const phoneNumber = usePhoneNumber();
  useEffect(() => {
    const { diversion, open } = store.getState().volte;
    if (!diversion && open.length === 0) loadCallServices(); // not every caller loads them before opening this screen
  }, []);
  // Even after a short time, because the user may have changed them in the phone's settings. The next change sends all.
  useAppForeground(loadCallServices, 0);
  return (
    <View style={styles.screen}>
      <ScreenHeader
        navigation={useNavigation()}
        title={texts.header}
        titleColor={Colors.qlWhite}
        isBackVisibleWhite
        hasBorder={false}
        headerBgColor={Colors.qrlTopWaveRed}
        statusBarStyle="light-content"
      />
      <ScreenContainer isLoading={isLoading}>
        {isEligible ? (
          <PageScrollView
            tabIndex={0}
            bounces={false}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          >
            <Heading size="title">{texts.title}</Heading>
            <Heading size="subheading">{texts.diversions}</Heading>
            {/* The key closes the form of another line. */}
            <DiversionRows key={phoneNumber} />
            <View style={styles.second}>
              <Heading size="subheading">{texts.barrings}</Heading>
            </View>
            <BarringRows />
          </PageScrollView>
        ) : (
          <Notice kind="information" text={texts.notEligible} />
        )}
      </ScreenContainer>
    </View>
  );
}, 'VoLTEScreen');

/** Returns a setting, including a change that the network hasn't confirmed yet. */
const useCallService = <Kind extends keyof CallServices>(kind: Kind) => {
  const record = useAppSelector(({ volte }) => volte.sent[kind] ?? volte[kind]) as CallServices[Kind];
  const isOpen = useAppSelector(({ volte }) => volte.open.includes(kind));
  return { record, isOpen };
};

type Audio<T extends Diversions | Barrings> = NonNullable<T[string]>['audio'];

/**
 * Returns the record with one entry changed. Everything else stays as received, because the whole record is sent back.
 */
const withAudio = <T extends Diversions | Barrings>(record: T, key: string, audio: Audio<T>): T => ({
  ...record,
  [key]: { ...record[key], audio: { ...record[key]?.audio, ...audio } },
});

/** Country code +40 without its 0, because national numbers start with 0. */
const PHONE_URI_PREFIX = 'tel:+4';
/** `number` is null if there was none, and empty if the user has deleted it. */
const toAudio = (number: string | null): Audio<Diversions> =>
  number ? { target: `${PHONE_URI_PREFIX}${number}` } : { target: number, ...(number === '' && { enabled: false }) };

function DiversionRows() {
  const { record, isOpen } = useCallService('diversion');
  const [editedKey, setEditedKey] = useState<string>();
  const numberOf = (key: string) => {
    const target = record?.[key]?.audio?.target;
    return (typeof target === 'string' && target.slice(PHONE_URI_PREFIX.length)) || null;
  };
  const updateDiversion = (key: string, audio: Audio<Diversions>) =>
    record && store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: withAudio(record, key, audio) }));
  return (
    <>
      {record ? (
        <Block>
          {Object.entries(record).map(([key, setting], index) => (
            <ServiceRow
              key={key}
              isFirst={index === 0}
              label={DIVERSION_LABELS[key]}
              note={numberOf(key)}
              isOn={setting?.audio?.enabled === true}
              isBusy={isOpen}
              isDisabled={!numberOf(key)}
              onChange={(enabled) => updateDiversion(key, { enabled })}
              onPress={() => setEditedKey(key)}
            />
          ))}
        </Block>
      ) : (
        <PlaceholderOrError isLoading={isOpen} rows={4} />
      )}
      {editedKey && (
        <DiversionForm
          label={DIVERSION_LABELS[editedKey]}
          number={numberOf(editedKey)}
          isBusy={isOpen}
          onRetry={record || isOpen ? undefined : loadCallServices}
          onSave={(number) => updateDiversion(editedKey, toAudio(number))}
          onClosed={() => setEditedKey(undefined)}
        />
      )}
    </>
  );
}

function BarringRows() {
  const outgoing = useCallService('barringOutgoing');
  const incoming = useCallService('barringIncoming');
  // Otherwise, the incoming settings would appear first, and then move down.
  if (!outgoing.record && outgoing.isOpen) return <PlaceholderOrError isLoading rows={4} />;
  const rowsOf = ({ record, isOpen }: typeof outgoing, send: (barrings: Barrings) => void) =>
    Object.entries(record ?? {}).map(([key, setting]) => ({
      key,
      label: BARRING_LABELS[key],
      isOn: setting?.audio?.enabled === true,
      isBusy: isOpen,
      onChange: (enabled: boolean) => record && send(withAudio(record, key, { enabled })),
    }));
  const rows = [
    ...rowsOf(outgoing, (barrings) => store.dispatch(VolteActions.setVolteBarringOutgoingAttempt({ barrings }))),
    ...rowsOf(incoming, (barrings) => store.dispatch(VolteActions.setVolteBarringIncomingAttempt({ barrings }))),
  ];
  const missing = [outgoing, incoming].filter(({ record }) => !record);
  return (
    <>
      {rows.length > 0 && (
        <Block>
          {rows.map(({ key, ...row }, index) => (
            <ServiceRow key={key} {...row} isFirst={index === 0} />
          ))}
        </Block>
      )}
      {missing.length > 0 && (
        <PlaceholderOrError isLoading={missing.some(({ isOpen }) => isOpen)} rows={missing.length * 2} />
      )}
    </>
  );
}

const Block = ({ children }: PropsWithChildren) => <View style={[surface, styles.block]}>{children}</View>;

const PlaceholderOrError = ({ isLoading, rows }: { isLoading: boolean; rows: number }) =>
  isLoading ? (
    <Placeholder>
      <Shimmer height={64 * rows} />
    </Placeholder>
  ) : (
    <ErrorCard message={texts.failed} onRetry={loadCallServices} />
  );

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, gap: Spacing.tiles, padding: Spacing.screen, paddingBottom: Spacing.page },
  second: { marginTop: Spacing.tiles },
  block: { padding: 0, overflow: 'hidden' },
});
