import { StyleSheet, Text } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Touchable } from '../../Components/Controls/Touchable';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { type OcrChoice, PrepaidRegActions } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { IdCardIcon } from './icons';

export const DocumentRow = ({ title, choice }: { title: string; choice: OcrChoice }) => (
  <Touchable
    onPress={() => {
      store.dispatch(PrepaidRegActions.updateOcrChoice(choice));
      rootNavigationService.navigate('CameraScreen');
    }}
    style={styles.row}
  >
    <IdCardIcon />
    <Text numberOfLines={2} style={styles.title}>
      {title}
    </Text>
    <LineGlyph name="arrow-right" size={25} color={Colors.qlRed} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: { ...surface, flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: Spacing.tiles },
  title: { ...typography.body, ...Fonts.quorvel.bold, flex: 1 },
});
