import { NavigationRouteContext } from '@react-navigation/native';
import { Image } from 'expo-image';
import { use, useEffect, useState } from 'react';
import { Animated, type DimensionValue, Easing, Pressable, StyleSheet } from 'react-native';
import { hasNativeDriver } from 'rn-qlx-foundation/Components/animation';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { type Alert, AlertActions } from '../../Store/alert';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { shadow } from '../../Theme/shadow';
import { CompactText } from '../Controls/CompactText';
import { useScreenReaderAnnouncement } from '../Notices/useReadAloud';

interface Props {
  /** Without it, the header shows no alerts. */
  navigation?: object;
  minHeight: DimensionValue;
  statusBarHeight: number;
}

const COLORS: Record<Alert['type'] | '', string | undefined> = {
  danger: Colors.qrlTopWaveRed,
  success: Colors.qlBlueLagoon,
  warning: Colors.qlAmber,
  '': undefined,
};

/** Shows the current alert over the header of the screens for which it is meant. */
export function AlertBanner({ navigation, ...heights }: Props) {
  const ownRoute = use(NavigationRouteContext)?.name;
  const isShown = useAppSelector(
    ({ alert }) => alert.messageLabel !== '' && ownRoute !== undefined && alert.allowedRoutes.includes(ownRoute),
  );
  return navigation && isShown ? <BannerContent {...heights} /> : null;
}

const ICONS: Record<Alert['type'] | '', number | undefined> = {
  danger: Images.icWarningWhite,
  success: Images.icSuccessWhite,
  warning: Images.icWarningBlack,
  '': undefined,
};

const HIDDEN_OFFSET = -120;

function BannerContent({ minHeight, statusBarHeight }: Omit<Props, 'navigation'>) {
  const { type, messageLabel, fadingOut } = useAppSelector(({ alert }) => alert);
  const [offset] = useState(() => new Animated.Value(HIDDEN_OFFSET));
  useScreenReaderAnnouncement(messageLabel);

  useEffect(() => {
    if (fadingOut) offset.setValue(0);
    const slide = timing(offset, {
      toValue: fadingOut ? HIDDEN_OFFSET : 0,
      duration: 2000,
      // Keeps the message readable for most of the animation.
      easing: fadingOut ? Easing.in(Easing.exp) : Easing.out(Easing.exp),
      useNativeDriver: hasNativeDriver,
    });
    slide.start();
    return () => slide.stop();
  }, [offset, fadingOut]);

  return (
    <Animated.View
      style={[styles.strip, { minHeight, backgroundColor: COLORS[type], transform: [{ translateY: offset }] }]}
    >
      <Pressable
        accessibilityRole="alert"
        onPress={() => store.dispatch(AlertActions.hideAndClearAlertMessage())}
        style={[styles.content, { paddingTop: statusBarHeight + 4 }]}
      >
        {ICONS[type] && <Image source={ICONS[type]} style={styles.icon} />}
        <CompactText maxFontScale={2} style={[styles.text, type === 'warning' && styles.onYellow]}>
          {messageLabel}
        </CompactText>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // The border separates the banner from a header of the same colour.
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 9999999,
    borderBottomWidth: 2,
    borderBottomColor: Colors.qlWhite,
    ...shadow({ opacity: 0.4, radius: 6, offset: 3, elevation: 8 }),
  },
  content: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 15,
    paddingVertical: 8,
  },
  icon: { width: 24, height: 24 },
  text: { flexShrink: 1, fontSize: 16, textAlign: 'center', color: Colors.qlWhite, ...Fonts.quorvel.regular },
  onYellow: { color: Colors.qlMineshaft },
});
