import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { CompactText } from '../Components/Controls/CompactText';
import { Touchable } from '../Components/Controls/Touchable';
import { Placeholder } from '../Components/Notices/Placeholder';
import { Shimmer } from '../Components/Notices/Shimmer';
import { typography } from '../Theme/AppTheme';
import { Images } from '../Theme/Images';
import { shadowing } from './appThemeStyles';

interface Props {
  title?: string;
  onPress?: () => void;
  loading?: boolean;
}

export const DefaultCellViewer = ({ title, onPress, loading }: Props) =>
  loading ? (
    <Placeholder style={styles.place}>
      <Shimmer height={80} />
    </Placeholder>
  ) : (
    <Touchable style={styles.cell} onPress={onPress}>
      <Image source={Images.users} contentFit="contain" style={styles.image} />
      <CompactText style={styles.title}>{title}</CompactText>
      <Image source={Images.rightArrow} contentFit="contain" style={styles.arrow} />
    </Touchable>
  );

const styles = StyleSheet.create({
  place: { marginVertical: '6%', marginHorizontal: 20 },
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: '89%',
    minHeight: 80,
    padding: 16,
    borderRadius: 6,
    backgroundColor: 'white',
    ...shadowing,
  },
  image: { width: 48, height: 48 },
  title: { ...typography.subheading, flex: 1, marginLeft: 12 },
  arrow: { width: 32, height: 32 },
});
