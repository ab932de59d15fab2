import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Accordion } from 'rn-qlx-foundation/Components/Accordion/Accordion';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';

export interface Section {
  name: string;
  aside?: ReactNode;
  content: ReactNode;
}

/** Accordion in which several sections can be open at once. */
export function Sections({ sections }: { sections: readonly Section[] }) {
  const [openIndexes, setOpenIndexes] = useState<readonly number[]>([]);
  const toggle = (index: number) =>
    setOpenIndexes(
      openIndexes.includes(index) ? openIndexes.filter((openIndex) => openIndex !== index) : [...openIndexes, index],
    );
  return (
    <Accordion
      sections={sections}
      activeSections={openIndexes}
      onPressHeader={toggle}
      touchableProps={{ style: ({ pressed }) => [styles.header, pressed && styles.pressed] }}
      renderSectionContainerStyle={() => styles.section}
      renderHeader={({ name, aside }, _, isOpen) => (
        <>
          <Text style={styles.name}>{name}</Text>
          {aside}
          <LineGlyph name={isOpen ? 'arrow-up' : 'arrow-down'} size={24} color={Colors.qlMineshaft} />
        </>
      )}
      renderContent={({ content }) => <View style={styles.content}>{content}</View>}
    />
  );
}

const styles = StyleSheet.create({
  section: { borderBottomWidth: 1, borderBottomColor: Colors.qlBorder },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: Spacing.screen,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: Colors.qlConcrete },
  name: { ...typography.subheading, ...Fonts.quorvel.regular, flex: 1 },
  content: { paddingBottom: 8 },
});
