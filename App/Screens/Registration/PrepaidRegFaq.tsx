import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Accordion } from 'rn-qlx-foundation/Components/Accordion/Accordion';
import { Chevron } from '../../Components/Controls/Chevron';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';

export function PrepaidRegFaq() {
  const { faq, prepaid_screen_faq_title } = useRegistrationLocaleTexts();
  const [openIndexes, setOpenIndexes] = useState<readonly number[]>([]);
  const toggle = (index: number) =>
    setOpenIndexes(
      openIndexes.includes(index) ? openIndexes.filter((openIndex) => openIndex !== index) : [...openIndexes, index],
    );
  const questions = [
    { question: faq.q1, answer: [faq.a1] },
    { question: faq.q2, answer: [faq.a2.p1, faq.a2.p2, faq.a2.p3] },
    { question: faq.q3, answer: [faq.a3] },
    { question: faq.q4, answer: [faq.a4] },
    { question: faq.q5, answer: [faq.a5] },
    { question: faq.q6, answer: [faq.a6] },
    { question: faq.q7, answer: [faq.a7] },
  ];
  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        {prepaid_screen_faq_title}
      </Text>
      <Accordion
        sections={questions}
        activeSections={openIndexes}
        onPressHeader={toggle}
        touchableProps={{ style: ({ pressed }) => [styles.question, pressed && styles.pressed] }}
        renderSectionContainerStyle={() => styles.entry}
        renderHeader={({ question }, _, isOpen) => (
          <>
            <Text numberOfLines={4} style={styles.texts}>
              {question}
            </Text>
            <Chevron isUp={isOpen} />
          </>
        )}
        renderContent={({ answer }) => (
          <View style={styles.answer}>
            {answer.map((paragraph) => (
              <Text key={paragraph} style={typography.body}>
                {paragraph}
              </Text>
            ))}
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...typography.heading, marginBottom: Spacing.tiles },
  entry: { marginBottom: Spacing.tiles },
  question: { ...surface, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { backgroundColor: Colors.qlConcrete },
  texts: { ...typography.body, ...Fonts.quorvel.bold, flex: 1 },
  answer: { gap: 8, padding: Spacing.box },
});
