// Used only by the operator's other apps.
import { useCallback, useEffect, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { FoundationTheme, Icon, QLText, ShimmerPlaceholder } from 'rn-qlx-foundation';
import type { ShimmerRow, ShimmerSettings } from 'rn-qlx-foundation/Components/shimmerConfig';
import { Touchable } from '../../../Components/Controls/Touchable';
import { formatDate } from '../../../Localisation/dates';
import { discoveryTexts as texts } from '../../../Localisation/discoveryTexts';
import { typography } from '../../../Theme/AppTheme';
import { lastUpdatedLoadingConfig as defaultLoadingConfig } from './loadingPlaceholders';
import { getImage, type ImagesByName } from './types';

type DateInput = Date | string | number | null;

export interface LastUpdatedLabelProps {
  /** Resolves with `true` if there is newer data. */
  onRefresh: () => Promise<unknown>;
  /** When the data was loaded. Defaults to now; `null` means that the data is still loading. */
  lastUpdateTime?: DateInput;
  /** Called when a tap has loaded newer data. */
  setLastUpdateTime?: () => void;
  images?: ImagesByName;
  isLoading?: boolean;
  lastUpdatedLoadingConfig?: readonly ShimmerRow[];
  shimmerPlaceholderConfig?: ShimmerSettings;
}

const MINUTE_MS = 60_000;
const MINUTES_PER_DAY = 1440;

const format12HourTime = (time: Date) =>
  `${String(((time.getHours() + 11) % 12) + 1).padStart(2, '0')}:${formatDate(time, 'mm')} ${time.getHours() < 12 ? 'am' : 'pm'}`;

export function formatLastUpdated(time: Date, now: Date) {
  const minutes = Math.trunc((now.getTime() - time.getTime()) / MINUTE_MS);
  if (minutes < 1) return texts.justUpdated;
  if (minutes === 1) return texts.minute;
  if (minutes < 15) return texts.minutes(minutes);
  const isToday = minutes < MINUTES_PER_DAY && now.getDate() - time.getDate() !== 1;
  return texts.updatedAt(isToday ? format12HourTime(time) : `${formatDate(time, 'D MMMM')} ${format12HourTime(time)}`);
}

const toDate = (time?: DateInput) => {
  if (time === undefined) return new Date();
  return time ? new Date(time) : undefined;
};

/** Shows how old the data is. A tap refreshes it. */
export function LastUpdatedLabel({
  onRefresh,
  lastUpdateTime,
  setLastUpdateTime,
  images = {},
  isLoading = false,
  lastUpdatedLoadingConfig = defaultLoadingConfig,
  shimmerPlaceholderConfig,
}: LastUpdatedLabelProps) {
  const { colors } = FoundationTheme.useTheme();
  const [elapsed, setElapsed] = useState(() => ({ fromProp: lastUpdateTime, start: toDate(lastUpdateTime) }));
  if (elapsed.fromProp !== lastUpdateTime) setElapsed({ fromProp: lastUpdateTime, start: toDate(lastUpdateTime) });
  const [isUpdating, setUpdating] = useState(false);
  const now = useCurrentTime(elapsed.start);

  const refresh = async () => {
    setUpdating(true);
    const isNewer = await onRefresh().catch(() => false); // `onRefresh` reports its errors itself
    setUpdating(false);
    if (isNewer !== true) return;
    setElapsed({ fromProp: lastUpdateTime, start: new Date() });
    setLastUpdateTime?.();
  };

  return (
    <Touchable onPress={refresh} accessibilityLabel={isLoading ? texts.updating : undefined} style={styles.label}>
      {isLoading ? (
        <View style={styles.placeholder}>
          <ShimmerPlaceholder config={lastUpdatedLoadingConfig} shimmerPlaceholderConfig={shimmerPlaceholderConfig} />
        </View>
      ) : (
        <>
          <QLText
            i18nKey={isUpdating || !elapsed.start ? texts.updating : formatLastUpdated(elapsed.start, now)}
            testID="DBrefreshText"
            style={[typography.note, { color: colors.textColorTwo }]}
          />
          <Icon
            source={getImage(images, 'ic_refresh')}
            size={18}
            style={{ tintColor: colors.textColorTwo }}
            testID="DBrefreshIcon"
          />
        </>
      )}
    </Touchable>
  );
}

/**
 * Returns the current time. Updates every minute after `start`, and when the app returns to the foreground, because
 * timers pause in the background.
 */
function useCurrentTime(start?: Date) {
  const [now, setNow] = useState(() => new Date());
  const updateNow = useCallback(() => setNow(new Date()), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: count the minutes from `start`
  useEffect(() => {
    updateNow();
    const timer = setInterval(updateNow, MINUTE_MS);
    const { remove } = AppState.addEventListener('change', updateNow);
    return () => {
      clearInterval(timer);
      remove();
    };
  }, [start, updateNow]);
  return now;
}

const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 44 },
  placeholder: { width: '50%' },
});
