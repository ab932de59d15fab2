import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '../../../Components/Controls/Touchable';

interface Props {
  index: number;
  onPress: () => void;
  children: ReactNode;
}

export const CustomSubTrayItemView = ({ index, onPress, children }: Props) => (
  <Touchable testID={`subTrayItem${index}`} onPress={onPress} style={styles.card}>
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  card: { width: 142, height: 142, marginTop: 10, marginRight: 10 },
});
