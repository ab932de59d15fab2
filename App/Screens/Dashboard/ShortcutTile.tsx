import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { TileHeader } from '../../Components/Tiles/TileHeader';
import { TileText } from '../../Components/Tiles/TileText';
import { tileStyles } from '../../Components/Tiles/tileStyles';
import { typography } from '../../Theme/AppTheme';
import { places } from './layout';

interface Props {
  icon: number;
  title: string;
  /** At its foot: of what, and whose. */
  notes: [string, string];
  onPress: () => void;
}

/** Pays or tops up for somebody else. */
export const ShortcutTile = ({ icon, title, notes, onPress }: Props) => (
  <Touchable
    onPress={onPress}
    testID="dashboard-GamificationTouchable"
    style={[tileStyles.tile, tileStyles.small, places.half, styles.tile]}
  >
    <TileHeader icon={icon} title={title} />
    <View style={styles.notes}>
      {notes.map((note) => (
        <TileText key={note} style={typography.note}>
          {note}
        </TileText>
      ))}
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  tile: { justifyContent: 'space-between' },
  notes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
});
