/*
 * Prints a line of sample letters in each text style of the app and of the foundation package, so
 * that fonts can be compared by eye. `GROUPS` brings the differently shaped sources into one form,
 * a style by name within a group, and `Type` walks through it. The caption of a sample is read
 * from the style itself, so it shows the family and size in use.
 */
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { Text as TextStyles } from '../../App/OtherApps/appThemeStyles';
import { commonStyles } from '../../App/OtherApps/commonStyles';
import { TemplateTheme } from '../../App/OtherApps/TemplateTheme';
import { Fonts, typography } from '../../App/Theme/AppTheme';

/**
 * Has ș and ț with a comma below as well as ş and ţ with a cedilla. These are different
 * characters, and a font may contain just one pair.
 */
const LETTERS = 'ăâîșțşţ ĂÂÎȘȚ őű';

const { QLFont, QuorvelLt, bold, base, emphasis } = FoundationTheme.Fonts.type;
const { buttonText, inputAndroid, tabSubtitle, tabTitle, timelineText, timelineTextMain } = commonStyles;
/**
 * The default comes first, so a style with its own `fontSize` keeps it, and a bare face is shown
 * at 20.
 */
const sized = (style: TextStyle) => ({ fontSize: 20, ...style });

/**
 * The sources differ in shape. `bold` is spread as a style, while `QLFont`, `QuorvelLt`, `base`
 * and `emphasis` are family names that need a `fontFamily` around them. The texts of AppTheme get
 * the regular face first, which a text with its own family replaces.
 */
const GROUPS: Record<string, Record<string, TextStyle>> = {
  'typography, for new screens': typography,
  'AppTheme, faces': Object.fromEntries(Object.entries(Fonts.quorvel).map(([face, style]) => [face, sized(style)])),
  'AppTheme, texts': Object.fromEntries(
    Object.entries(TextStyles).map(([name, style]) => [name, { ...Fonts.quorvel.regular, ...style }]),
  ),
  'TemplateTheme, texts': TemplateTheme.Fonts.style,
  'Forms, check-outs, tabs': { buttonText, inputAndroid, tabSubtitle, tabTitle, timelineText, timelineTextMain },
  'Foundation, faces': {
    QLFont: sized({ fontFamily: QLFont }),
    bold: sized(bold),
    QuorvelLt: sized({ fontFamily: QuorvelLt }),
    base: sized({ fontFamily: base }),
    emphasis: sized({ fontFamily: emphasis }),
  },
  'Foundation, texts': FoundationTheme.Fonts.style,
};

/**
 * Compares exact spellings, so white written as `#fff` would stay on the light background.
 */
const isLight = ({ color }: TextStyle) => color === 'white' || color === '#FFFFFF';

export const Type = () =>
  Object.entries(GROUPS).map(([group, samples]) => (
    <View key={group} style={styles.group}>
      <Text style={styles.heading}>{group}</Text>
      {Object.entries(samples).map(([name, style]) => (
        <View key={name} style={isLight(style) && styles.dark}>
          <Text style={[styles.name, isLight(style) && styles.light]}>
            {`${name} · ${style.fontFamily ?? 'system font'} ${style.fontSize}`}
          </Text>
          {/* Some styles contain a position for their usual place. `sample` resets it. */}
          <Text style={[style, styles.sample]}>{LETTERS}</Text>
        </View>
      ))}
    </View>
  ));

/**
 * In `sample`, `marginTop` wins over `marginVertical` because React Native prefers the more
 * specific margin, so 6 remains above the letters.
 */
const styles = StyleSheet.create({
  group: { gap: 12 },
  heading: { fontFamily: Fonts.quorvel.bold.fontFamily, fontSize: 18 },
  name: { fontSize: 12, color: '#666666' },
  sample: { width: 'auto', left: 0, margin: 0, marginTop: 6, marginVertical: 0, textAlign: 'left' },
  dark: { padding: 8, backgroundColor: '#333333' },
  light: { color: '#cccccc' },
});
