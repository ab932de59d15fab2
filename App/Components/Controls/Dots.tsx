import { StyleSheet, View } from 'react-native';
import { Colors } from '../../Theme/AppTheme';

interface Props {
  count: number;
  activeIndex: number;
  isOnImage?: boolean;
  size?: number;
}

export const Dots = ({ count, activeIndex, isOnImage = false, size = 7 }: Props) => (
  <View style={styles.dots} aria-hidden>
    {Array.from({ length: count }, (_, position) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: dots are identified by their position
        key={position}
        testID={`CardComponent-${position === activeIndex ? 'ActiveCircle' : 'NonActiveCircle'}`}
        style={[
          styles.dot,
          { width: size, height: size, borderRadius: size / 2 },
          isOnImage && styles.onImage,
          position === activeIndex && (isOnImage ? styles.activeOnImage : styles.active),
        ]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', gap: 5 },
  dot: { backgroundColor: Colors.qlSlightGrey },
  active: { backgroundColor: Colors.qlRed },
  onImage: { backgroundColor: Colors.qlWhite, opacity: 0.45 },
  activeOnImage: { opacity: 1 },
});
