import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FoundationTheme, QLText } from 'rn-qlx-foundation';

const { DarkThemeColors, LightThemeColors, ThemeProvider } = FoundationTheme;

/** The same things twice, as the in-house package draws them in the light and in the dark theme. */
export const BothThemes = ({ title, children }: { title: string; children: ReactNode }) =>
  [LightThemeColors, DarkThemeColors].map((theme) => (
    <ThemeProvider key={theme.name} theme={theme}>
      <View style={[styles.panel, { backgroundColor: theme.colors.backgroundColorFive }]}>
        <QLText style={styles.title}>{`${title}, ${theme.name}`}</QLText>
        {children}
      </View>
    </ThemeProvider>
  ));

const styles = StyleSheet.create({
  panel: { marginHorizontal: -15, padding: 15, gap: 15 },
  title: { fontSize: 12, opacity: 0.6 },
});
