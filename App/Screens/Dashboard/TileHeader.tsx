import { Image, type ImageSource } from 'expo-image';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { CompactText } from '../../Components/Controls/CompactText';
import { growingItem } from '../../Theme/AppTheme';
import { tileStyles } from './tileStyles';

type Props = PropsWithChildren<{ icon?: ImageSource | number; title?: string }>;

export const TileHeader = ({ icon, title, children }: Props) => (
  <View style={styles.header}>
    {icon !== undefined && <Image source={icon} style={styles.icon} />}
    <CompactText numberOfLines={2} style={[styles.title, { flexBasis: MIN_TITLE_WIDTH * useFontScale() }]}>
      {title}
    </CompactText>
    {children}
  </View>
);

/** Minimum width of the title at the default text size, in points. Otherwise it wraps below the icon. */
const MIN_TITLE_WIDTH = 76;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  icon: { width: 24, height: 24 },
  title: { ...tileStyles.title, ...growingItem },
});
