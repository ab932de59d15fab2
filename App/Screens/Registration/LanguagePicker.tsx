import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Touchable } from '../../Components/Controls/Touchable';
import { ChoiceList } from '../../Components/Forms/ChoiceList';
import { Sheet } from '../../Components/Sheets/Sheet';
import { LANGUAGES } from '../../Localisation/registrationTranslations';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { GlobeIcon } from './icons';

/** Changes the language of the registration only. The rest of the app is always in Romanian. */
export function LanguagePicker() {
  const [isOpen, setOpen] = useState(false);
  const language = useAppSelector(PrepaidRegSelectors.selectLanguage);
  const selectedLanguage = LANGUAGES.find(({ value }) => value === language);
  return (
    <View style={styles.place}>
      <Touchable
        accessibilityLabel={selectedLanguage?.label}
        aria-haspopup="listbox"
        onPress={() => setOpen(true)}
        style={styles.field}
      >
        <GlobeIcon color={Colors.qlWhite} />
        <Text style={styles.name}>{selectedLanguage?.label}</Text>
        <LineGlyph name="arrow-down" size={16} color={Colors.qlWhite} />
      </Touchable>
      <Sheet
        isVisible={isOpen}
        label={LANGUAGES.map(({ label }) => label).join(', ')}
        hasOwnScroll
        onClose={() => setOpen(false)}
      >
        <ChoiceList
          items={LANGUAGES}
          keyOf={({ value }) => value}
          rowOf={({ label }) => ({ title: label })}
          selectedKey={language}
          onChoose={({ value }) => {
            store.dispatch(PrepaidRegActions.changeLanguage(value));
            setOpen(false);
          }}
        />
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'flex-end', paddingHorizontal: Spacing.screen, paddingBottom: 8 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 22,
    backgroundColor: Colors.qlAnotherRed,
  },
  name: { ...typography.body, color: Colors.qlWhite },
});
