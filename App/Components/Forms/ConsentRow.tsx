import { Pressable, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { Fonts, typography } from '../../Theme/AppTheme';
import { IconCheckBox } from '../Controls/IconCheckBox';
import { Touchable } from '../Controls/Touchable';

interface SentenceLink {
  text: string;
  onPress: () => void;
}

interface Props {
  /** In order, blanks included: `['De acord cu ', { text: 'termenii', onPress }, '.']`. */
  sentence: readonly (string | SentenceLink)[];
  isChosen: boolean;
  onPress: () => void;
  testID?: string;
}

/** What the customer agrees to. A link opens its page; a press anywhere else ticks the box. */
export const ConsentRow = ({ sentence, isChosen, onPress, testID }: Props) => (
  // Only the box is a control for keys and screen readers: one that held the links would hide them.
  <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={styles.row}>
    <Touchable
      testID={testID}
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      accessibilityLabel={sentence.map((part) => (typeof part === 'string' ? part : part.text)).join('')}
      hitSlop={10}
      // As high as a line, so that it stands beside the first one at any size.
      style={[styles.box, { height: LINE * useWindowDimensions().fontScale }]}
    >
      <IconCheckBox checked={isChosen} borderRadius={4} />
    </Touchable>
    <Text style={styles.sentence}>
      {sentence.map((part) =>
        typeof part === 'string' ? (
          part
        ) : (
          <Text key={part.text} accessibilityRole="link" onPress={part.onPress} style={styles.link}>
            {part.text}
          </Text>
        ),
      )}
    </Text>
  </Pressable>
);

const LINE = 24;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 11 },
  box: { justifyContent: 'center' },
  sentence: { ...typography.body, flex: 1, lineHeight: LINE },
  link: { ...Fonts.quorvel.bold, textDecorationLine: 'underline' },
});
