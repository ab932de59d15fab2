import { Image } from 'expo-image';
import { type PropsWithChildren, type ReactNode, useEffect, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Images } from '../Theme/Images';
import { shadow } from '../Theme/shadow';
import { Collapsible } from './Collapsible';
import { collapsibleStyles } from './collapsibleStyles';
import { Touchable } from './Touchable';

interface Props {
  sections: readonly { header: ReactNode; body: ReactNode }[];
  style?: StyleProp<ViewStyle>;
}

/** Sections of which one at a time is open; at first none is. */
export function Accordion({ sections, style }: Props) {
  const [openSection, setOpenSection] = useState<number>();
  return (
    <View style={style}>
      {sections.map(({ header, body }, position) => {
        const isOpen = position === openSection;
        return (
          <AccordionSection
            // biome-ignore lint/suspicious/noArrayIndexKey: a section is known by its place
            key={position}
            header={header}
            isOpen={isOpen}
            onPress={() => setOpenSection(isOpen ? undefined : position)}
          >
            {body}
          </AccordionSection>
        );
      })}
    </View>
  );
}

type SectionProps = PropsWithChildren<{ header: ReactNode; isOpen: boolean; onPress: () => void }>;

export const AccordionSection = ({ header, isOpen, onPress, children }: SectionProps) => (
  <View style={styles.section}>
    <Touchable aria-expanded={isOpen} onPress={onPress} pressedStyle={styles.pressed} style={collapsibleStyles.header}>
      <View style={styles.title}>{header}</View>
      <Chevron isUp={isOpen} />
    </Touchable>
    <Collapsible isOpen={isOpen}>
      <View style={styles.body}>{children}</View>
    </Collapsible>
  </View>
);

function Chevron({ isUp }: { isUp: boolean }) {
  const [turn] = useState(() => new Animated.Value(isUp ? 1 : 0));
  useEffect(() => {
    Animated.timing(turn, { toValue: isUp ? 1 : 0, duration: 200, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [isUp, turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
  return (
    <Animated.View style={[collapsibleStyles.arrowIcon, { transform: [{ rotate }] }]}>
      <Image source={Images.isChevronDownRed} style={styles.chevron} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  section: {
    marginBottom: 16,
    borderRadius: 6,
    backgroundColor: 'white',
    ...shadow({ opacity: 0.2, radius: 3, offset: 2, elevation: 2 }),
  },
  pressed: { backgroundColor: '#F7F7F7' },
  title: { flex: 1 },
  body: { paddingTop: 4, paddingBottom: 16, paddingHorizontal: 16 },
  chevron: { width: 24, height: 24 },
});
