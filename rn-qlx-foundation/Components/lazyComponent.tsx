import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { Colors } from './FoundationTheme';
import { labels } from './labels';
import { useHasLasted } from './useHasLasted';

/** Most files load faster, and a spinner that only flashes would make them seem slow. */
const SPINNER_DELAY_MS = 200;

const DelayedSpinner = () =>
  useHasLasted(true, SPINNER_DELAY_MS) && (
    <ActivityIndicator aria-label={labels.loading} color={Colors.qlRed} style={{ flex: 1 }} />
  );

/**
 * Creates a component whose file loads when it is first rendered. On the web it is a separate file, on phones a part of
 * the bundle. Not React.lazy, which shows its fallback for at least 300 ms on each first render, even if the file has
 * loaded.
 */
export function lazyComponent<P extends object>(
  load: () => Promise<ComponentType<P>>,
  /** Shown until the file has loaded. */
  renderPlaceholder: (props: P) => ReactNode = () => <DelayedSpinner />,
) {
  let Loaded: ComponentType<P> | undefined;
  const preload = async () => {
    Loaded = await load();
  };

  function Lazy(props: P) {
    const [, redraw] = useState(false);
    const [failure, setFailure] = useState<unknown>();
    useEffect(() => {
      if (!Loaded) preload().then(() => redraw(true), setFailure);
    }, []);
    if (failure) throw failure; // the nearest error boundary offers to try again
    return Loaded ? <Loaded {...props} /> : renderPlaceholder(props);
  }
  return Object.assign(Lazy, { preload });
}
