import { useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { BottomSheetModal } from '../../App/Components/Sheets/BottomSheetModal';
import { Fonts } from '../../App/Theme/AppTheme';
import { BodyText, Stage } from './Part';

/** The sheet keeps the user's input while another screen covers it. */
export function CoveredSheet() {
  const [isOpen, setOpen] = useState(false);
  const [isCovered, setCovered] = useState(false);
  const [events, setEvents] = useState<string[]>([]);
  const logEvent = (event: string) => () => setEvents((previous) => [...previous, event]);
  const close = () => setOpen(false);
  return (
    <>
      <QLButton title="Covered by a screen" type="secondary" onPress={() => setOpen(true)} />
      <BodyText>{`Events: ${events.join(', ')}`}</BodyText>
      <IsCoveredContext value={isCovered}>
        <BottomSheetModal
          type="secondary"
          title="Altă sumă"
          isModalVisible={isOpen}
          onClose={close}
          onShow={logEvent('shown')}
          onHide={logEvent('hidden')}
        >
          <TextInput aria-label="Numele de pe card" style={styles.field} />
          <QLButton title="Termeni și condiții" type="secondary" onPress={() => setCovered(true)} />
        </BottomSheetModal>
      </IsCoveredContext>
      {isCovered && (
        <Stage>
          <BodyText>Alt ecran</BodyText>
          <QLButton title="Înapoi la foaie" type="secondary" onPress={() => setCovered(false)} />
          <QLButton
            title="Închide foaia de aici"
            type="secondary"
            onPress={() => {
              close();
              setCovered(false);
            }}
          />
        </Stage>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  field: { ...Fonts.quorvel.regular, marginBottom: 16, padding: 12, fontSize: 16, borderWidth: 1, borderRadius: 6 },
});
