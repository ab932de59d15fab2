import { memo, use, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Chart } from 'rn-qlx-billing/Components/Chart/Chart';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { CompactText } from '../../Components/Controls/CompactText';
import { Heading } from '../../Components/Controls/Heading';
import { useFirstSections } from '../../Components/Frame/GrowingScrollView';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { Notice } from '../../Components/Notices/Notice';
import { formatEuros } from '../../Localisation/amounts';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import { dateFormatter } from '../../Localisation/dates';
import { useAppSelector } from '../../Store/hooks';
import type { Recharge, RechargeHistory } from '../../Store/prepaidOffers';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { layoutStyles, OptionsPlaceholder } from './placeholders';
import { barsOf, getMonthName, getShortMonthName, monthsOf } from './recharges';
import { TabScrollView } from './TabScrollView';

const ROWS_PER_STEP = 40;

/** Index among the tabs of the top-up dashboard. */
export const HISTORY_TAB = 2;

export function HistoryTab() {
  const isOpen = useAppSelector(({ topUp }) => topUp.customScene === HISTORY_TAB);
  const isCovered = use(IsCoveredContext) || !isOpen;
  const history = useAppSelector(({ topUp }) => topUp.history);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorHistory !== null);
  const isEmpty = history?.every(({ rechargeHistoryRow }) => !rechargeHistoryRow?.length);
  return (
    <TabScrollView tab={HISTORY_TAB} tabIndex={0} contentContainerStyle={styles.content}>
      {hasFailed ? (
        <View style={layoutStyles.scene}>
          <InfoCard contentText={texts.unavailable} />
        </View>
      ) : !history ? (
        <IsCoveredContext value={isCovered}>
          <Chart data={[]} isLoading />
          <View style={layoutStyles.scene}>
            <OptionsPlaceholder rows={3} />
          </View>
        </IsCoveredContext>
      ) : isEmpty ? (
        <Notice kind="nothing" title={texts.history} text={texts.noHistory} />
      ) : (
        <Months history={history} />
      )}
    </TabScrollView>
  );
}

function Months({ history }: { history: RechargeHistory }) {
  const months = useMemo(() => monthsOf(history), [history]);
  const bars = useMemo(() => barsOf(months), [months]);
  const sections = useFirstSections(
    months.flatMap(({ date, recharges }) => (recharges.length > 0 ? { date, rows: recharges } : [])),
    ROWS_PER_STEP,
  );
  return (
    <>
      <Chart
        data={bars}
        minNumberOfBars={1}
        isLastBarExpanded
        getTimePeriod={getMonthName}
        getMonth={getMonthName}
        getShortMonth={getShortMonthName}
      />
      <View style={layoutStyles.scene}>
        <Heading>{texts.history}</Heading>
        {sections.map(({ date, rows }) => (
          <View key={date.toISOString()} style={layoutStyles.section}>
            <Text accessibilityRole="header" style={[typography.subheading, styles.month]}>
              {getMonthName(date)}
            </Text>
            <View style={[surface, styles.card]}>
              {rows.map((recharge, i) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: two top-ups may be identical
                <Row key={i} {...recharge} isFirst={i === 0} />
              ))}
            </View>
          </View>
        ))}
      </View>
    </>
  );
}

const Row = memo(({ summary, date, amount, isFirst }: Recharge & { isFirst: boolean }) => (
  <View style={[styles.row, !isFirst && styles.line]}>
    <View style={styles.texts}>
      <Text style={typography.body}>{summary}</Text>
      {date && (
        <CompactText maxFontScale={2} style={typography.note}>
          {dateFormatter(date, 'HH:mm - DD.MM.YYYY')}
        </CompactText>
      )}
    </View>
    <Text style={styles.amount}>{amount === undefined ? texts.unknown : formatEuros(amount)}</Text>
  </View>
));

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  month: { color: Colors.qlSteel },
  card: { paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: Colors.qlLilyWhite },
  texts: { flex: 1, gap: 2 },
  amount: { ...typography.body, ...Fonts.quorvel.bold },
});
