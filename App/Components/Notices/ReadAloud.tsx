import { type PropsWithChildren, use } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ParentLayerContext } from 'rn-qlx-foundation/Components/windowStack';
import { useReadAloud } from './useReadAloud';

type Props = PropsWithChildren<{
  /** For content without text, such as an animation. */
  label?: string;
  /** Whether the content disappears automatically. Screen readers then stay where they are. */
  isTemporary?: boolean;
  /** Whether the content is an error. */
  isAlert?: boolean;
  /** Whether the content is read automatically only in sheets, for example a notice that a list is empty. */
  isQuietOnScreens?: boolean;
  style?: StyleProp<ViewStyle>;
}>;

/**
 * Content that screen readers read when it appears. In a sheet, it usually replaces the button that the user has
 * tapped, so they also move to it. There, it is one element for them, and they can't reach links inside.
 */
export function ReadAloud({ label, isTemporary = false, isAlert, isQuietOnScreens, style, children }: Props) {
  const isInSheet = use(ParentLayerContext) !== undefined;
  const ref = useReadAloud({
    takesFocus: isInSheet && !isTemporary,
    label: isQuietOnScreens && !isInSheet ? '' : label,
  });
  return (
    <View
      ref={ref}
      accessible={isInSheet}
      accessibilityLabel={label}
      accessibilityRole={isAlert && !isInSheet ? 'alert' : undefined}
      tabIndex={isInSheet ? -1 : undefined}
      style={[styles.view, style]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ view: { outlineWidth: 0 } });
