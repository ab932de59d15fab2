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
 * The bar of the screen beneath the one that has gone. That one's entry is the first that equals the settings in force;
 * after the back key it is only sure where no other open screen has asked for the same bar.
 */
export function entryBeneath(entries: readonly Entry[], currentEntry: Entry, isBackKey: boolean): Entry | undefined {
  const matches = entries.filter((entry) => isSame(entry, currentEntry));
  return isBackKey && matches.length > 1 ? undefined : entries[entries.indexOf(matches[0]) - 1];
}

/** Android keeps a bar opaque after the screen that asked for it has gone: gives the screen beneath its own back. */
export function restoreTranslucency(isBackKey = false) {
  // React Native keeps one entry for each mounted StatusBar, and tells them in no public way.
  const { _propsStack: entries = [], _currentValues: currentEntry } = StatusBar as unknown as {
    _propsStack?: Entry[];
    _currentValues?: Entry | null;
  };
  if (Platform.OS !== 'android' || !currentEntry) return;
  if (entryBeneath(entries, currentEntry, isBackKey)?.translucent) setTimeout(() => StatusBar.setTranslucent(true), 0);
}
