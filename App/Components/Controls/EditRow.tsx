import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { IconButton } from './IconButton';

interface Props {
  title: string;
  /** What the screen reader says of the pencil. */
  label: string;
  /** The label is also written beside the pencil. */
  isLabelShown?: boolean;
  /** For a pencil that opens and closes what is below it. */
  isExpanded?: boolean;
  onPress: () => void;
}

/** The heading of what can be changed. */
export const EditRow = ({ title, label, isLabelShown, isExpanded, onPress }: Props) => (
  <View style={styles.row}>
    <Text accessibilityRole="header" style={[typography.subheading, styles.title]}>
      {title}
    </Text>
    <IconButton
      label={label}
      aria-expanded={isExpanded}
      onPress={onPress}
      style={[styles.pencil, isLabelShown && styles.words]}
    >
      {isLabelShown && <Label text={label} />}
      <Image source={Images.icEditGray} style={styles.icon} />
    </IconButton>
  </View>
);

/** Space above and below the heading, so that one line of it is as high as the pencil's button. */
const ROOM = 10;

/** A box that such a heading opens. */
export const editableBoxStyle = { ...surface, paddingTop: Spacing.box - ROOM };

/** Grows only a little with the phone's text size, to leave room for the heading. */
function Label({ text }: { text: string }) {
  const fontSize = typography.note.fontSize * useFontSizeFactor(1.2);
  return <Text style={[typography.note, { fontSize, lineHeight: fontSize * 1.35 }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  title: { flex: 1, marginVertical: ROOM },
  pencil: { marginRight: -10 }, // the drawing stands on the edge of the content
  words: { width: 'auto', flexDirection: 'row', gap: 4, paddingHorizontal: 10 },
  icon: { width: 24, height: 24 },
});
