/*
 * Shows the framework's splash in its default and transition modes. Each press raises `round`,
 * which is also the key of the splash, so it mounts afresh and plays again; at 0 nothing is
 * mounted.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { SplashModes, type SplashProps, withSplash } from 'rn-qlx-framework';
import { BodyText, Part, Stage, WithState } from './Part';

function Screen({ startSplashEndingAnimation, setSplashColor }: SplashProps) {
  useEffect(() => {
    setSplashColor();
    // The timer starts the ending after the effect has finished, and `dismissSplash` is available
    // only once the animation's promise resolves. The cleanup cancels a pending timer, but not an
    // animation already under way.
    const timer = setTimeout(async () => (await startSplashEndingAnimation()).dismissSplash(), 0);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={{ flex: 1, padding: 20, backgroundColor: 'white' }}>
      <BodyText>The screen that got ready meanwhile</BodyText>
    </View>
  );
}

const Fading = withSplash(Screen);
const Transition = withSplash(Screen, { mode: SplashModes.TRANSITION });

/** Components of rn-qlx-framework. */
export const Splash = () => (
  <Part
    name="withSplash"
    states={Object.fromEntries(
      Object.entries({ fading: Fading, transition: Transition }).map(([mode, Opening]) => [
        mode,
        <WithState key={mode} initial={0}>
          {(round, setRound) => (
            <>
              <QLButton title={`Splash: ${mode}`} type="secondary" onPress={() => setRound(round + 1)} />
              {round > 0 && (
                <Stage height={400}>
                  <Opening key={round} />
                </Stage>
              )}
            </>
          )}
        </WithState>,
      ]),
    )}
  />
);
