import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { FoundationTheme, Icon, QLText } from 'rn-qlx-foundation';
import type { ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { Images } from './images';
import { QlView } from './QlView';

interface Props {
  title: string;
  subtitle: string;
  subtitlePLaceholder?: readonly string[];
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
  image?: ImageSource;
}

export function NoBills({
  title,
  subtitle,
  subtitlePLaceholder,
  titleStyle,
  subtitleStyle,
  image = Images.icClock,
}: Props) {
  const color = FoundationTheme.useTheme().colors.errorMessageColor;
  return (
    <QlView alignItems="center" style={styles.column}>
      <Icon source={image} size={92} />
      <QLText testID="TitleTestID" i18nKey={title} style={[styles.title, { color }, titleStyle]} />
      <QLText
        testID="DescTestID"
        i18nKey={subtitle}
        placeHolders={subtitlePLaceholder}
        style={[styles.subtitle, { color }, subtitleStyle]}
      />
    </QlView>
  );
}

const { bold, QLFont } = FoundationTheme.Fonts.type;

const styles = StyleSheet.create({
  column: { paddingTop: 60, paddingHorizontal: 24, gap: 16 },
  title: { ...bold, fontSize: 20, lineHeight: 28, textAlign: 'center' },
  subtitle: { fontFamily: QLFont, fontSize: 18, lineHeight: 24, textAlign: 'center' },
});
