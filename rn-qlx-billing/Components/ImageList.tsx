import { Pressable, StyleSheet } from 'react-native';
import { FoundationTheme, Icon } from 'rn-qlx-foundation';
import type { ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { QlText } from './QlText';
import { QlView } from './QlView';
import { ServiceIcon } from './ServiceIcon';

export interface ImageListProps {
  images?: readonly ImageSource[];
  title?: string;
  showTitle?: boolean;
  /** Without it, taps reach the card around the list. */
  onPress?: () => void;
}

/** Icons of the services on a bill. */
export function ImageList({ images = [], title, showTitle = true, onPress }: ImageListProps) {
  const { colors, name } = FoundationTheme.useTheme();
  const list = (
    <>
      {showTitle && <QlText testID="ServicesDetails" i18nKey={title} weight="bold" color={colors.textColorThree} />}
      <QlView row justify="space-between" alignItems="center">
        <QlView row style={styles.images}>
          {images.map((image, position) => (
            <ServiceIcon key={position} source={image} />
          ))}
        </QlView>
        <Icon source={FoundationTheme.getThemeImages(name).ic_chevron_right_red} size={32} />
      </QlView>
    </>
  );
  if (!onPress) return <QlView style={styles.list}>{list}</QlView>;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.list, pressed && styles.pressed]}
    >
      {list}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  images: { flexShrink: 1, flexWrap: 'wrap', gap: 8 },
  pressed: { opacity: 0.7 },
});
