import type { ReactNode } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { createThemedStyles, Fonts, type Theme } from '../FoundationTheme';
import { QLText } from '../QLText';
import { useFontScale } from '../textSize';

type Draw = () => ReactNode;

export interface SubHeaderProps {
  subHeaderTitle?: string;
  subHeaderTitlePlaceholders?: readonly (string | number)[];
  subHeaderTitleStyle?: StyleProp<TextStyle>;
  subHeaderTitleAccessibilityLabel?: string;
  renderSubHeaderTitle?: Draw;
  subHeaderSubTitle?: string;
  subHeaderBeforeSubTitle?: string;
  subHeaderAfterSubTitle?: string;
  subHeaderSubTitleStyle?: StyleProp<TextStyle>;
  subHeaderBeforeSubTitleStyle?: StyleProp<TextStyle>;
  subHeaderAfterSubTitleStyle?: StyleProp<TextStyle>;
  subHeaderSubTitleAccessibilityLabel?: string;
  subHeaderBeforeSubTitleAccessibilityLabel?: string;
  subHeaderAfterSubTitleAccessibilityLabel?: string;
  renderSubHeaderSubTitle?: Draw;
  renderSubHeaderRightComponent?: Draw;
  subHeaderRightComponentStyle?: StyleProp<ViewStyle>;
  subTitleSubHeaderAndRightComponentContainerStyle?: StyleProp<ViewStyle>;
  subHeaderDescription?: string;
  subHeaderDescriptionStyle?: StyleProp<TextStyle>;
  subHeaderDescriptionAccessibilityLabel?: string;
  renderDescriptionInfo?: Draw;
  subHeaderDescriptionContainerStyle?: StyleProp<ViewStyle>;
  subHeaderFullContainerStyle?: StyleProp<ViewStyle>;
  subHeaderMaxHeight?: number;
  allowFontScaling?: boolean;
  /** Scroll offset of the screen below the header. */
  scrolled: Animated.Value;
  isCollapsible: boolean;
  theme: Theme;
}

/** Large title with optional further lines. Moves up when the screen scrolls, and collapses with `isCollapsible`. */
export function SubHeader({ scrolled, isCollapsible, theme, subHeaderMaxHeight = 110, ...props }: SubHeaderProps) {
  const { allowFontScaling, renderDescriptionInfo, subHeaderDescription } = props;
  const styles = subHeaderStyles(theme);
  const { height, translateY } = getCollapseStyle(scrolled, subHeaderMaxHeight * useFontScale());

  return (
    <Animated.View
      style={[styles.box, isCollapsible ? { height } : styles.natural, props.subHeaderFullContainerStyle as ViewStyle]}
    >
      <Animated.View style={{ transform: [{ translateY }] }}>
        <View style={[styles.ends, props.subTitleSubHeaderAndRightComponentContainerStyle]}>
          <View style={styles.titles}>
            {props.renderSubHeaderTitle?.() ?? (
              <QLText
                i18nKey={props.subHeaderTitle}
                placeHolders={props.subHeaderTitlePlaceholders}
                testID={props.subHeaderTitleAccessibilityLabel}
                allowFontScaling={allowFontScaling}
                style={[styles.title, props.subHeaderTitleStyle]}
              />
            )}
            {props.renderSubHeaderSubTitle?.() ?? <SubTitleLine {...props} theme={theme} />}
          </View>
          <View style={[styles.right, props.subHeaderRightComponentStyle]}>
            {props.renderSubHeaderRightComponent?.()}
          </View>
        </View>
        {(subHeaderDescription || renderDescriptionInfo) && (
          <View style={[styles.description, props.subHeaderDescriptionContainerStyle]}>
            {subHeaderDescription && (
              <QLText
                i18nKey={subHeaderDescription}
                testID={props.subHeaderDescriptionAccessibilityLabel}
                allowFontScaling={allowFontScaling}
                style={[styles.descriptionText, props.subHeaderDescriptionStyle]}
              />
            )}
            {renderDescriptionInfo?.()}
          </View>
        )}
      </Animated.View>
    </Animated.View>
  );
}

function SubTitleLine({
  subHeaderBeforeSubTitle: before,
  subHeaderSubTitle: main,
  subHeaderAfterSubTitle: after,
  allowFontScaling,
  theme,
  ...props
}: Omit<SubHeaderProps, 'scrolled' | 'isCollapsible'>) {
  const styles = subHeaderStyles(theme);
  if (!before && !main && !after) return null;
  return (
    <View style={styles.subTitles}>
      {before && (
        <QLText
          i18nKey={before}
          testID={props.subHeaderBeforeSubTitleAccessibilityLabel}
          allowFontScaling={allowFontScaling}
          style={[styles.besideSubTitle, props.subHeaderBeforeSubTitleStyle]}
        />
      )}
      {main && (
        <QLText
          i18nKey={main}
          testID={props.subHeaderSubTitleAccessibilityLabel}
          allowFontScaling={allowFontScaling}
          style={[styles.subTitle, props.subHeaderSubTitleStyle]}
        />
      )}
      {after && (
        <QLText
          i18nKey={after}
          testID={props.subHeaderAfterSubTitleAccessibilityLabel}
          allowFontScaling={allowFontScaling}
          style={[styles.besideSubTitle, props.subHeaderAfterSubTitleStyle]}
        />
      )}
    </View>
  );
}

/** The height shrinks by the scroll offset. The content moves up with it, but ignores overscroll. */
export const getCollapseStyle = (scrolled: Animated.Value, maxHeight: number) => ({
  height: scrolled.interpolate({ inputRange: [0, maxHeight], outputRange: [maxHeight, 0], extrapolate: 'clamp' }),
  translateY: scrolled.interpolate({ inputRange: [0, 1], outputRange: [0, -1], extrapolateLeft: 'clamp' }),
});

const subHeaderStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    box: { paddingHorizontal: 16.4, overflow: 'hidden' },
    natural: { paddingBottom: 17 },
    ends: { flexDirection: 'row', justifyContent: 'space-between' },
    titles: { flexShrink: 1 },
    title: { marginBottom: 10, fontFamily: Fonts.type.QuorvelLt, fontSize: 24, color: colors.headerColor },
    subTitles: { flexDirection: 'row', alignItems: 'flex-end' },
    subTitle: { ...Fonts.type.bold, fontSize: 24, color: colors.headerColor },
    besideSubTitle: { fontSize: 18, lineHeight: Platform.OS === 'ios' ? 22 : 27, color: colors.headerColor },
    right: { justifyContent: 'center' },
    description: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 14 },
    descriptionText: { fontSize: 16, color: colors.subtitle },
  }),
);
