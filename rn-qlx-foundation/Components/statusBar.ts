import { Platform, StatusBar } from 'react-native';

interface Entry {
  barStyle?: { value?: unknown } | null;
  backgroundColor?: { value?: unknown } | null;
  translucent?: boolean | null;
}

const isSame = (one: Entry, other: Entry) =>
  one.barStyle?.value === other.barStyle?.value &&
  one.backgroundColor?.value === other.backgroundColor?.value &&
  one.translucent === other.translucent;

/**
 * Returns the status bar of the screen below the one that closes. The closing screen's entry is the first that equals
 * the current settings. After the back key that is only certain with a single match; otherwise returns undefined.
 */
export function entryBeneath(entries: readonly Entry[], currentEntry: Entry, isBackKey: boolean): Entry | undefined {
  const matches = entries.filter((entry) => isSame(entry, currentEntry));
  return isBackKey && matches.length > 1 ? undefined : entries[entries.indexOf(matches[0]) - 1];
}

/**
 * Makes the status bar translucent again if the screen below needs that, because Android keeps it opaque when the
 * screen that asked for it closes.
 */
export function restoreTranslucency(isBackKey = false) {
  // React Native has no public API for these: one entry per mounted StatusBar, and the current settings.
  const { _propsStack: entries = [], _currentValues: currentEntry } = StatusBar as unknown as {
    _propsStack?: Entry[];
    _currentValues?: Entry | null;
  };
  if (Platform.OS !== 'android' || !currentEntry) return;
  if (entryBeneath(entries, currentEntry, isBackKey)?.translucent) setTimeout(() => StatusBar.setTranslucent(true), 0);
}
