import { StyleSheet, View } from 'react-native';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { ShimmerPlaceholder } from 'rn-qlx-foundation/Components/ShimmerPlaceholder';
import { setLoadingConfigObject } from 'rn-qlx-foundation/Components/shimmerConfig';
import { Placeholder } from '../../../Components/Notices/Placeholder';

const line = (width: number, marginBottom: number) => ({
  main: setLoadingConfigObject('line', 1, width, { height: 10, marginBottom }),
});
const SHAPES = [line(96, 8), line(78, 12), { main: setLoadingConfigObject('circle', 1, 46) }];

export function Loading() {
  const { backgroundColorThree } = useTheme().colors;
  return (
    <Placeholder style={styles.row}>
      {[1, 2, 3].map((card) => (
        <View key={card} style={[styles.panel, { backgroundColor: backgroundColorThree }]}>
          {SHAPES.map((shape) => (
            <View key={shape.main.dimension} style={{ width: shape.main.dimension }}>
              <ShimmerPlaceholder config={[shape]} />
            </View>
          ))}
        </View>
      ))}
    </Placeholder>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 182, paddingTop: 10 },
  panel: { width: 142, height: 142, alignItems: 'center', paddingTop: 20, marginRight: 10, borderRadius: 6 },
});
