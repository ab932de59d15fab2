import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { cardShapes, type MainCardType } from './cardShapes';
import { type ThemeOverrides, useTheme } from './FoundationTheme';
import { ShimmerPlaceholder } from './ShimmerPlaceholder';
import type { ShimmerRow, ShimmerSettings } from './shimmerConfig';

export interface CardProps {
  type?: MainCardType;
  hasShadow?: boolean;
  isLoading?: boolean;
  loadingConfig?: readonly ShimmerRow[];
  shimmerPlaceholderConfig?: ShimmerSettings;
  style?: StyleProp<ViewStyle>;
  /** Used as the test ID. Screen readers read the content instead. */
  accessibilityLabel?: string;
  componentName?: string;
  /** Whether screen readers treat the whole card as one button, instead of reading its content separately. */
  showAction?: boolean;
  /** Called with `componentName` and all further props. */
  onPressCard?: (componentName: string | undefined, data: object) => void;
  extraInfo?: object;
  children?: ReactNode;
  theme?: ThemeOverrides;
  /** Passed to `onPressCard`. */
  [field: string]: unknown;
}

export function Card({
  type = 'main',
  hasShadow = true,
  isLoading = false,
  loadingConfig,
  shimmerPlaceholderConfig,
  style,
  accessibilityLabel,
  componentName,
  showAction = false,
  onPressCard,
  children,
  theme: themeOverrides,
  ...data
}: CardProps) {
  const theme = useTheme(themeOverrides);
  const box = [cardShapes[type](theme, hasShadow), style];
  const content = isLoading ? (
    <ShimmerPlaceholder
      config={loadingConfig}
      shimmerPlaceholderConfig={shimmerPlaceholderConfig}
      theme={themeOverrides}
    />
  ) : (
    children
  );

  if (!onPressCard)
    return (
      <View testID={accessibilityLabel} style={box}>
        {content}
      </View>
    );
  return (
    <Pressable
      accessible={showAction}
      accessibilityRole={showAction ? 'button' : undefined}
      testID={accessibilityLabel}
      focusable={showAction}
      onPress={() => onPressCard(componentName, data)}
      style={({ pressed }) => [box, pressed && showAction && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.8 } });
