import { StyleSheet, type ViewStyle } from 'react-native';
import { Colors, Metrics, type Theme } from './FoundationTheme';

const width = Metrics.screenWidth - 2 * Metrics.mainContentPadding;
const side = 0.479 * width;

const shadow: ViewStyle = {
  elevation: 2,
  shadowColor: Colors.lightShadow,
  shadowOffset: { width: 0, height: 2 },
  shadowRadius: 4,
  shadowOpacity: 1,
};

const box =
  (size: ViewStyle) =>
  ({ colors }: Theme, hasShadow = true): ViewStyle => ({
    ...size,
    borderRadius: 6,
    backgroundColor: colors.cardBackgroundColor,
    ...(hasShadow && shadow),
  });

const fixed = StyleSheet.create({
  discover: {
    width,
    maxHeight: 300,
    marginVertical: 10,
    borderRadius: 10,
    backgroundColor: Colors.cardBackground,
    overflow: 'hidden',
    ...shadow,
  },
  discover_fixed_component: {
    width,
    height: 0.55 * width,
    borderRadius: 10,
    backgroundColor: Colors.cardBackground,
    overflow: 'hidden',
  },
  gallery: {
    width: Metrics.galleryCardWidth,
    height: 182,
    marginRight: Metrics.galleryCardMargin,
    backgroundColor: Colors.transparent,
  },
  withAddButton: { alignItems: 'center', justifyContent: 'center', borderStyle: 'dashed', borderWidth: 1 },
  icon: { width: 30, height: 30 },
  shimmerContainer: { padding: 10, overflow: 'hidden' },
});

export const cardShapes = {
  ...fixed,
  main: box({ width, height: side }),
  sec: box({ width: side, height: side }),
  addMore: box({ width: side, height: 0.45 * side }),
};

export type MainCardType = 'main' | 'sec' | 'addMore';
