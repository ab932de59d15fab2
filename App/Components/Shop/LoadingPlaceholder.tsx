import { StyleSheet, View } from 'react-native';
import { Spacing, surface } from '../../Theme/AppTheme';
import { Placeholder } from '../Notices/Placeholder';
import { Shimmer } from '../Notices/Shimmer';
import { useCardSize } from './useCardSize';

const LINES = ['70%', '80%', '30%', '60%'] as const;

export function LoadingPlaceholder({ number = 1 }: { number?: number }) {
  const size = useCardSize();
  return (
    <Placeholder style={styles.cards}>
      {Array.from({ length: number }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders are identical
        <View key={index} style={[styles.card, size]}>
          <Shimmer height={140} style={styles.image} />
          {LINES.map((width) => (
            <Shimmer key={width} height={12} style={{ width }} />
          ))}
        </View>
      ))}
    </Placeholder>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.tiles },
  card: { ...surface, alignItems: 'center', gap: 12 },
  image: { width: '45%', marginBottom: 8 },
});
