import { StyleSheet } from 'react-native';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { shadow } from '../../Theme/shadow';

/** What the tiles of the dashboard have in common. */
export const tileStyles = StyleSheet.create({
  tile: {
    padding: 14,
    borderRadius: 10,
    backgroundColor: Colors.qlWhite,
    ...shadow({ opacity: 0.1, radius: 8, offset: 2, elevation: 2 }),
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 24, height: 24 },
  title: { ...Fonts.quorvel.bold, flex: 1, fontSize: 16, lineHeight: 20, color: Colors.qlMineshaft },
  note: { ...Fonts.quorvel.regular, fontSize: 14, lineHeight: 18, color: Colors.qlSteel },
});
