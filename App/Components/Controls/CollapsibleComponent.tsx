import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Accordion } from 'rn-qlx-foundation/Components/Accordion/Accordion';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';
import { shadow } from '../../Theme/shadow';
import { HtmlText } from '../Frame/lazyLibraries';
import { Chevron } from './Chevron';

interface Props {
  /** Titles and texts are HTML. */
  data: readonly { title: string; content?: readonly { value: string }[] }[];
  style?: StyleProp<ViewStyle>;
}

/** Questions that expand to show their answers, one at a time. */
export function CollapsibleComponent({ data, style }: Props) {
  const [activeSections, setActiveSections] = useState<readonly number[]>([]);
  return (
    <Accordion
      sections={data}
      activeSections={activeSections}
      onPressHeader={(index) => setActiveSections(activeSections.includes(index) ? [] : [index])}
      touchableProps={{ style: ({ pressed }) => [styles.header, pressed && styles.pressed] }}
      renderSectionContainerStyle={() => styles.section}
      renderHeader={({ title }, _, isOpen) => (
        <>
          <View style={styles.title}>
            <HtmlText html={title} style={styles.titleText} />
          </View>
          <View style={styles.arrow}>
            <Chevron isUp={isOpen} />
          </View>
        </>
      )}
      renderContent={({ content }) => (
        <View style={styles.answer}>
          <HtmlText html={content?.[0]?.value ?? ''} style={styles.answerText} />
        </View>
      )}
      style={style}
    />
  );
}

const styles = StyleSheet.create({
  section: {
    marginBottom: 16,
    borderRadius: 6,
    backgroundColor: 'white',
    ...shadow({ opacity: 0.2, radius: 3, offset: 2, elevation: 2 }),
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 6,
  },
  pressed: { backgroundColor: Colors.qlDarkerGrey },
  title: { flex: 1 },
  titleText: { ...typography.subheading, ...Fonts.quorvel.regular },
  arrow: { marginHorizontal: 5 },
  answer: { paddingTop: 4, paddingBottom: 16, paddingHorizontal: 16 },
  answerText: typography.body,
});
