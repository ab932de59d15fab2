// Used only by the operator's other apps.
import { StyleSheet, View } from 'react-native';
import { FoundationTheme, Icon, QLText } from 'rn-qlx-foundation';
import { Touchable } from '../../../Components/Controls/Touchable';
import { typography } from '../../../Theme/AppTheme';

interface Props {
  errorText: string;
  errorHandler: () => void;
  isVerticalLayout?: boolean;
}

/** Replaces the content of a main card that failed to load. */
export function ErrorCard({ errorText, errorHandler, isVerticalLayout = true }: Props) {
  const theme = FoundationTheme.useTheme();
  const images = FoundationTheme.getThemeImages(theme.name);
  return (
    <View style={styles.card}>
      <View style={isVerticalLayout ? styles.column : styles.row}>
        <Icon source={images.ic_WarningMid} size={isVerticalLayout ? 40 : 25} />
        <QLText
          localize={false}
          i18nKey={errorText}
          style={[styles.text, { color: theme.colors.sectionItemTextColor }]}
        />
      </View>
      <Touchable onPress={errorHandler} style={styles.retry}>
        <QLText i18nKey="Try again" style={[styles.retryText, { color: theme.colors.tryAgainColor }]} />
        <Icon source={images.ic_RefreshRed} size={isVerticalLayout ? 26 : 21} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  column: { alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { ...typography.body, textAlign: 'center' },
  retry: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 32 },
  retryText: typography.note,
});
