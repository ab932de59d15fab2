import { use, useEffect, useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { hasNativeDriver } from 'rn-qlx-foundation/Components/animation';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { Touchable } from '../Components/Controls/Touchable';
import { shopTexts as texts } from '../Localisation/shopTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { CartActions } from '../Store/cart';
import { useAppSelector } from '../Store/hooks';
import { store } from '../Store/store';
import { Colors, typography } from '../Theme/AppTheme';

const SEARCH = { label: texts.searchTab, glyph: 'search', route: 'SearchProductsScreen' } as const;
const HOME = { label: texts.homeTab, glyph: 'home', route: 'EshopDashboardScreen' } as const;
const CART = { label: texts.cartTab, glyph: 'cart', route: 'ShoppingCartScreen' } as const;

function openTab({ route }: typeof SEARCH | typeof HOME | typeof CART) {
  if (route === CART.route) store.dispatch(CartActions.refreshCartAttempt());
  rootNavigationService.navigate(route);
}

/** Distance below the screen's edge while hidden, in points. */
const HIDDEN_OFFSET = 100;

/**
 * Overlay at the bottom of the shop's screens. Unmounted while hidden, so that the keyboard and screen readers can't
 * reach it.
 */
export function EshopTabBar() {
  const isShown = useAppSelector(({ tabBar }) => tabBar.isShown);
  const isServiceOnly = useAppSelector(({ cart }) => Boolean(cart.isServiceOnly));
  const bottomInset = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const [offset] = useState(() => new Animated.Value(0));
  const [isMounted, setMounted] = useState(isShown);
  if (isShown && !isMounted) setMounted(true);

  useEffect(() => {
    const slide = timing(offset, {
      toValue: isShown ? -HIDDEN_OFFSET : 0,
      duration: 200,
      useNativeDriver: hasNativeDriver,
    });
    slide.start(({ finished }) => finished && setMounted(isShown));
    return () => slide.stop();
  }, [offset, isShown]);

  // Limited, because the screens reserve a fixed height for the bar.
  const fontSize = typography.caption.fontSize * useFontSizeFactor(1.2);

  if (!isMounted) return null;
  const tabs = isServiceOnly ? [HOME, CART] : [SEARCH, HOME, CART];
  return (
    <Animated.View
      role="navigation"
      style={[styles.bar, { paddingBottom: Math.max(5, bottomInset), transform: [{ translateY: offset }] }]}
    >
      {tabs.map((tab) => (
        <Touchable key={tab.route} onPress={() => openTab(tab)} style={styles.tab}>
          <LineGlyph name={tab.glyph} size={25} color={Colors.qlMineshaft} />
          <Text style={[styles.label, { fontSize, lineHeight: fontSize * 1.3 }]}>{tab.label}</Text>
        </Touchable>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -HIDDEN_OFFSET,
    flexDirection: 'row',
    paddingTop: 5,
    borderTopWidth: 1,
    borderTopColor: Colors.qlIron,
    backgroundColor: Colors.qlWhite,
  },
  tab: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center', gap: 2 },
  label: { ...typography.caption, color: Colors.qlMineshaft, textAlign: 'center' },
});
