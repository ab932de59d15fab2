/*
 * Renders the same `Part` once per foundation theme, each copy inside its own `ThemeProvider` and
 * on a panel in that theme's background colour.
 */
import { StyleSheet, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { Part, type PartProps } from './Part';

const { DarkThemeColors, LightThemeColors, ThemeProvider } = FoundationTheme;

/** Shows a component of an in-house package in the light and the dark theme. */
export const ThemedPart = ({ name, ...rest }: PartProps) =>
  [LightThemeColors, DarkThemeColors].map((theme) => (
    <ThemeProvider key={theme.name} theme={theme}>
      <View style={[styles.panel, { backgroundColor: theme.colors.backgroundColorFive }]}>
        <Part isOnDark={theme.isDark} name={`${name}, ${theme.name}`} {...rest} />
      </View>
    </ThemeProvider>
  ));

/**
 * The padding of 16 offsets the side margins of -16: the colour runs wider, the content keeps its
 * place.
 */
const styles = StyleSheet.create({ panel: { marginHorizontal: -16, marginBottom: -32, padding: 16 } });
