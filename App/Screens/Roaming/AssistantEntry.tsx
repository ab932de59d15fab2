import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { FAQScreen } from '../../Components/Faq/lazyFAQScreen';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, Spacing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { shadow } from '../../Theme/shadow';

const { FAQKiruButtonText, FAQTitle } = appStrings.FAQ;

export function AssistantEntry() {
  // Undefined until first opened, so that the sheet isn't rendered before.
  const [isOpen, setOpen] = useState<boolean>();
  return (
    <>
      <Touchable onPress={() => setOpen(true)} style={styles.pill}>
        <Image source={Images.Kiru} style={styles.kiru} />
        <Text style={styles.title}>{FAQKiruButtonText}</Text>
      </Touchable>
      {isOpen !== undefined && <FAQScreen visible={isOpen} title={FAQTitle} closeModal={() => setOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 68,
    paddingVertical: 10,
    paddingHorizontal: Spacing.screen,
    borderRadius: 34,
    backgroundColor: Colors.qlWhite,
    ...shadow({ opacity: 0.2, radius: 3, offset: 2, elevation: 2 }),
  },
  kiru: { width: 48, height: 48 },
  title: { flexShrink: 1, ...Fonts.quorvel.light, fontSize: 18, lineHeight: 24, color: Colors.qlBlack },
});
