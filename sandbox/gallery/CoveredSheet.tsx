import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import { BottomSheetModal } from '../../App/Components/Sheets/BottomSheetModal';
import { Fonts } from '../../App/Theme/AppTheme';

/** What a customer types is still there after a look at another screen. */
export function CoveredSheet() {
  const [isOpen, setOpen] = useState(false);
  const [isCovered, setCovered] = useState(false);
  const [told, setTold] = useState<string[]>([]);
  const tell = (word: string) => () => setTold((words) => [...words, word]);
  const close = () => setOpen(false);
  return (
    <>
      <QLButton title="Covered by a screen" type="secondary" onPress={() => setOpen(true)} />
      <Text>{`Told: ${told.join(', ')}`}</Text>
      <IsCovered value={isCovered}>
        <BottomSheetModal
          type="secondary"
          title="Altă sumă"
          isModalVisible={isOpen}
          toggleModal={close}
          onDismiss={close}
          onBackButtonPress={close}
          onShow={tell('shown')}
          onHide={tell('gone')}
        >
          <TextInput aria-label="Numele de pe card" style={styles.field} />
          <QLButton title="Termeni și condiții" type="secondary" onPress={() => setCovered(true)} />
        </BottomSheetModal>
      </IsCovered>
      {isCovered && (
        <View style={styles.screen}>
          <Text style={styles.text}>Alt ecran</Text>
          <QLButton title="Înapoi la foaie" type="secondary" onPress={() => setCovered(false)} />
          <QLButton
            title="Închide foaia de aici"
            type="secondary"
            onPress={() => {
              close();
              setCovered(false);
            }}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  text: { ...Fonts.quorvel.regular, fontSize: 16 },
  field: { ...Fonts.quorvel.regular, marginBottom: 16, padding: 12, fontSize: 16, borderWidth: 1, borderRadius: 6 },
  screen: { ...StyleSheet.absoluteFill, gap: 16, padding: 16, backgroundColor: '#ffffff' },
});
