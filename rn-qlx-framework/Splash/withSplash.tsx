import { type ComponentType, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, Modal, StatusBar, StyleSheet, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { hasNativeDriver as useNativeDriver } from 'rn-qlx-foundation/Components/animation';
import { labels } from 'rn-qlx-foundation/Components/labels';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { isWindowOpen } from 'rn-qlx-foundation/Components/windowStack';
import { type EndOptions, type SplashHandle, styles } from './drawing';
import { FadingSplash } from './FadingSplash';
import { Splash } from './Splash';
import { TransitionSplash } from './TransitionSplash';

const { Colors } = FoundationTheme;

export const SplashModes = { TRANSITION: 'transition', FADING: 'fading' } as const;
type SplashMode = (typeof SplashModes)[keyof typeof SplashModes];

export interface SplashProps {
  /** Resolves when the animation has ended. The splash stays until `dismissSplash` is called. */
  startSplashEndingAnimation: (options?: EndOptions) => Promise<{ dismissSplash: () => void; done: true }>;
  dismissSplash: () => void;
  setSplashMode: (mode?: SplashMode) => void;
  setSplashColor: (color?: string) => void;
  setSplashLogoPosition: (position: { logoX?: number; logoY?: number }) => void;
  /** In ms. */
  endingDuration: number;
  isVisible: boolean;
}

interface Options {
  mode?: SplashMode;
  color?: string;
  /** Time after which the splash ends automatically, in ms. */
  defaultTime?: number;
  logoSize?: number;
}

const NO_OPTIONS: EndOptions = {};

/** Shows a splash over `Component`, which ends the splash when it is ready. */
export function withSplash<P extends object>(
  Component: ComponentType<P & SplashProps>,
  { mode: firstMode = SplashModes.FADING, color = Colors.qlRed, defaultTime = 3000, logoSize = 40 }: Options = {},
) {
  return function WithSplash(props: P) {
    const [mode, setMode] = useState<SplashMode>(firstMode);
    const [logoColor, setLogoColor] = useState(Colors.white);
    const [endOptions, setEndOptions] = useState(NO_OPTIONS);
    const [isVisible, setVisible] = useState(true);
    const [isShown, setShown] = useState(false);
    /** iOS can't open a window while the previous view of the app still has one. */
    const [hasWindow] = useState(() => !isWindowOpen());
    const [scale] = useState(() => new Animated.Value(0.8));
    const splash = useRef<SplashHandle>(null);
    const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
    const isFading = mode === SplashModes.FADING;

    const dismissSplash = () => {
      clearTimeout(timer.current);
      scale.setValue(1); // for a splash that is dismissed before its animation has ended
      setVisible(false);
    };

    const startSplashEndingAnimation = async (options = NO_OPTIONS) => {
      clearTimeout(timer.current);
      setVisible(true);
      setEndOptions(options);
      if (isFading)
        timing(scale, {
          toValue: 1,
          delay: (options.startAfter ?? 1000) + 300,
          duration: 400,
          easing: Easing.inOut(Easing.bezier(0.26, 1, 0.48, 1)),
          useNativeDriver,
        }).start();
      await splash.current?.end(options);
      return { dismissSplash, done: true as const };
    };

    const endAutomatically = useEffectEvent(startSplashEndingAnimation);
    // In a layout effect, so that `Component` can already dismiss the splash in its first effect.
    useLayoutEffect(() => {
      timer.current = setTimeout(async () => (await endAutomatically()).dismissSplash(), defaultTime);
      return () => clearTimeout(timer.current);
    }, []);

    const ownProps: SplashProps = {
      startSplashEndingAnimation,
      dismissSplash,
      setSplashMode: (next = SplashModes.FADING) => Object.values(SplashModes).includes(next) && setMode(next),
      setSplashColor: (next = Colors.qlRed) => setLogoColor(next),
      setSplashLogoPosition: ({ logoX, logoY }) => splash.current?.setPosition?.(logoX, logoY),
      endingDuration: (endOptions.startAfter || 1000) + (isFading ? 800 : 300),
      isVisible,
    };
    return (
      <View style={[ownStyles.fill, styles.red]}>
        {isVisible && <StatusBar hidden translucent backgroundColor={Colors.transparent} />}
        <Modal
          transparent
          statusBarTranslucent
          supportedOrientations={['portrait', 'landscape']} // otherwise iOS turns the app upright
          animationType="none"
          visible={isVisible && hasWindow}
          aria-label={labels.loading}
          onShow={() => setShown(true)}
          onRequestClose={() => {}}
        >
          {isFading ? (
            <FadingSplash ref={splash} color={color} />
          ) : (
            <TransitionSplash ref={splash} color={color} logoColor={logoColor} logoSize={logoSize} />
          )}
        </Modal>
        <Animated.View style={[ownStyles.fill, isFading && { transform: [{ scale }] }]}>
          <Component {...props} {...ownProps} />
        </Animated.View>
        {isVisible && !isShown && (
          <View style={StyleSheet.absoluteFill}>
            <Splash />
          </View>
        )}
      </View>
    );
  };
}

const ownStyles = StyleSheet.create({ fill: { flex: 1 } });
