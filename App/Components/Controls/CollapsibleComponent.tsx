import { useCallback, useState } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Accordion } from 'rn-qlx-foundation/Components/Accordion/Accordion';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';
import { shadow } from '../../Theme/shadow';
import { HtmlText } from '../Frame/lazyLibraries';
import { Chevron } from './Chevron';

/** Title and texts are HTML. */
interface Section {
  title: string;
  content?: readonly { value: string }[];
}

interface Props {
  data: readonly Section[];
  style?: StyleProp<ViewStyle>;
}

/** Questions that expand to show their answers, one at a time. */
export function CollapsibleComponent({ data, style }: Props) {
  const [activeSections, setActiveSections] = useState<readonly number[]>([]);
  const toggle = useCallback(
    (index: number) => setActiveSections((previous) => (previous.includes(index) ? [] : [index])),
    [],
  );
  return (
    <Accordion
      sections={data}
      activeSections={activeSections}
      onPressHeader={toggle}
      touchableProps={headerProps}
      renderSectionContainerStyle={getSectionStyle}
      renderHeader={renderQuestion}
      renderContent={renderAnswer}
      style={style}
    />
  );
}

const headerProps: PressableProps = { style: ({ pressed }) => [styles.header, pressed && styles.pressed] };

const getSectionStyle = () => styles.section;

const renderQuestion = ({ title }: Section, _: number, isOpen: boolean) => (
  <>
    <View style={styles.title}>
      <HtmlText html={title} style={styles.titleText} />
    </View>
    <View style={styles.arrow}>
      <Chevron isUp={isOpen} />
    </View>
  </>
);

const renderAnswer = ({ content }: Section) => (
  <View style={styles.answer}>
    <HtmlText html={content?.[0]?.value ?? ''} style={styles.answerText} />
  </View>
);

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
