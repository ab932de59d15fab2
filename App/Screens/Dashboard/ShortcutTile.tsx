import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { tileStyles } from '../../Components/Tiles/tileStyles';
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
    style={[tileStyles.tile, places.half, styles.tile]}
  >
    <View style={tileStyles.header}>
      <Image source={icon} style={tileStyles.icon} />
      <Text style={tileStyles.title}>{title}</Text>
    </View>
    <View style={styles.notes}>
      {notes.map((note) => (
        <Text key={note} style={tileStyles.note}>
          {note}
        </Text>
      ))}
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  tile: { padding: 12, justifyContent: 'space-between' },
  notes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
});
