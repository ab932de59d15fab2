import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { IconButton } from '../Controls/IconButton';

interface Props {
  title: string;
  names: readonly string[];
  removeIcon: ReactNode;
  onRemove: () => void;
}

/** Files that the user selected for a form, with a button that removes them. */
export const ChosenFiles = ({ title, names, removeIcon, onRemove }: Props) => (
  <View style={styles.block}>
    <Text style={typography.note}>{title}</Text>
    <View style={styles.row}>
      <Image source={Images.PrepaidRegistration.image} style={styles.icon} />
      <View style={styles.names}>
        {names.map((name, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two files may have the same name
          <Text key={index} numberOfLines={1} style={typography.body}>
            {name}
          </Text>
        ))}
      </View>
      <IconButton label={useAccessibilityLabels().remove} onPress={onRemove}>
        {removeIcon}
      </IconButton>
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: {
    marginTop: 20,
    padding: Spacing.box,
    paddingBottom: 8,
    borderRadius: 6,
    backgroundColor: Colors.qlLilyWhite,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52 },
  icon: { width: 24, height: 24 },
  names: { flex: 1, gap: 4, paddingVertical: 8 },
});
