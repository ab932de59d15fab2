import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CompactText } from './CompactText';
import { IconButton } from './IconButton';

interface Props {
  title: string;
  /** For screen readers, and also visible with `isLabelShown`. */
  label: string;
  isLabelShown?: boolean;
  /** For a pencil that expands and collapses the content below. */
  isExpanded?: boolean;
  onPress: () => void;
}

/** Heading with a button for editing the content below. */
export const EditRow = ({ title, label, isLabelShown, isExpanded, onPress }: Props) => (
  <View style={styles.row}>
    <CompactText accessibilityRole="header" style={[typography.subheading, styles.title]}>
      {title}
    </CompactText>
    <IconButton
      label={label}
      aria-expanded={isExpanded}
      onPress={onPress}
      style={[styles.pencil, isLabelShown && styles.texts]}
    >
      {isLabelShown && <Label text={label} />}
      <Image source={Images.icEditGray} style={styles.icon} />
    </IconButton>
  </View>
);

/** Vertical margin of the heading, in points. Makes a single line as high as the button. */
const TITLE_MARGIN = 10;

/** Box that begins with an `EditRow`. */
export const editableBoxStyle = { ...surface, paddingTop: Spacing.box - TITLE_MARGIN };

/** Grows only a little with the system font, to leave room for the heading. */
function Label({ text }: { text: string }) {
  const fontSize = typography.note.fontSize * useFontSizeFactor(1.2);
  return <Text style={[typography.note, { fontSize, lineHeight: fontSize * 1.35 }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  title: { flex: 1, marginVertical: TITLE_MARGIN },
  pencil: { marginRight: -10 }, // aligns the icon with the edge of the content
  texts: { width: 'auto', flexDirection: 'row', gap: 4, paddingHorizontal: 10 },
  icon: { width: 24, height: 24 },
});
