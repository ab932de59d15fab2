import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../../Store/hooks';

/** Hides its content from screen readers while the tray is open. On phones, `aria-modal` has no effect. */
export function ContentBelowTray({ children }: PropsWithChildren) {
  const isTrayOpen = useAppSelector(({ dashboard }) => dashboard.trayVisible);
  return (
    <View
      collapsable={false} // otherwise the content would move to another native view when the tray opens
      accessibilityElementsHidden={isTrayOpen} // for iOS
      importantForAccessibility={isTrayOpen ? 'no-hide-descendants' : 'auto'} // for Android
      style={styles.content}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
