import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useIsLayerVisible } from 'rn-qlx-foundation/Components/openLayers';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { NOTICE_STYLES } from './Notice';
import { useScreenReaderAnnouncement } from './useReadAloud';

const { success, information } = NOTICE_STYLES;
const STYLES = {
  success,
  information,
  warning: { icon: Images.icWarningBlack, color: Colors.qlFireBush, backgroundColor: Colors.qlLightOrange },
};

interface Props {
  kind: keyof typeof STYLES;
  text: string;
  marginTop?: number;
}

/** Coloured note next to a button. */
export function NoteBox({ kind, text, marginTop }: Props) {
  useScreenReaderAnnouncement(useIsLayerVisible() ? '' : text); // a sheet above may show the same
  const { icon, color, backgroundColor } = STYLES[kind];
  return (
    <View accessibilityRole="alert" style={[styles.note, { backgroundColor, marginTop }]}>
      <Image source={icon} tintColor={color} style={styles.icon} />
      <Text style={[typography.note, styles.text]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    marginBottom: Spacing.tiles,
    padding: Spacing.tiles,
    borderRadius: 6,
  },
  icon: { width: 24, height: 24 },
  text: { flex: 1, color: Colors.qlMineshaft },
});
