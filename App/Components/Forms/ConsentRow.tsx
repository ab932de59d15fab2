import { Pressable, StyleSheet, Text } from 'react-native';
import { TextWithLinks } from 'rn-qlx-foundation/Components/TextWithLinks';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { Fonts, typography } from '../../Theme/AppTheme';
import { IconCheckBox } from '../Controls/IconCheckBox';
import { Touchable } from '../Controls/Touchable';

interface SentenceLink {
  text: string;
  onPress: () => void;
}

interface Props {
  /** In order, with spaces: `['De acord cu ', { text: 'termenii', onPress }, '.']`. */
  sentence: readonly (string | SentenceLink)[];
  isChosen: boolean;
  onPress: () => void;
  testID?: string;
}

/** Checkbox whose label may contain links. A tap anywhere else toggles it. */
export const ConsentRow = ({ sentence, isChosen, onPress, testID }: Props) => (
  // Only the box is accessible. If the whole row were, screen readers couldn't reach its links.
  <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={styles.row}>
    <Touchable
      testID={testID}
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      accessibilityLabel={sentence.map((part) => (typeof part === 'string' ? part : part.text)).join('')}
      hitSlop={10}
      // As high as a line, so that the box is aligned with the first one at any font size.
      style={[styles.box, { height: LINE * useFontScale() }]}
    >
      <IconCheckBox checked={isChosen} borderRadius={4} />
    </Touchable>
    <TextWithLinks style={styles.sentence}>
      {sentence.map((part) =>
        typeof part === 'string' ? (
          part
        ) : (
          <Text key={part.text} accessibilityRole="link" onPress={part.onPress} style={styles.link}>
            {part.text}
          </Text>
        ),
      )}
    </TextWithLinks>
  </Pressable>
);

const LINE = 24;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 11 },
  box: { justifyContent: 'center' },
  sentence: { ...typography.body, flex: 1, lineHeight: LINE },
  link: { ...Fonts.quorvel.bold, textDecorationLine: 'underline' },
});
