/*
 * Plays either of two splash modes in one shared area. A press stores the mode, which picks the
 * wrapped screen to mount.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { SplashModes, type SplashProps, withSplash } from 'rn-qlx-framework';

function Screen({ startSplashEndingAnimation, setSplashColor }: SplashProps) {
  useEffect(() => {
    setSplashColor();
    const timer = setTimeout(async () => (await startSplashEndingAnimation()).dismissSplash(), 0);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={{ flex: 1, padding: 20, backgroundColor: 'white' }}>
      <Text>The screen that got ready meanwhile</Text>
    </View>
  );
}

/**
 * Wrapped once at module level; wrapping during a render would create a new component type each
 * time and remount it.
 */
const SPLASHES = {
  fading: withSplash(Screen),
  transition: withSplash(Screen, { mode: SplashModes.TRANSITION }),
};

export function Splashes() {
  // Pressing the same button twice leaves the mode unchanged, so the splash replays only after
  // switching to the other one.
  const [mode, setMode] = useState<keyof typeof SPLASHES>();
  const Splash = mode && SPLASHES[mode];
  return (
    <>
      <QLButton title="Splash: fading" onPress={() => setMode('fading')} />
      <QLButton title="Splash: transition" onPress={() => setMode('transition')} />
      <View style={{ height: 400 }}>{Splash && <Splash key={mode} />}</View>
    </>
  );
}
