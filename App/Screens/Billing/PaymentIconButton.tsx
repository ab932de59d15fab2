import { Image, type ImageProps } from 'expo-image';
import { StyleSheet } from 'react-native';
import { IconButton } from '../../Components/Controls/IconButton';

interface Props {
  source?: ImageProps['source'];
  label: string;
  onPress: () => void;
  testID?: string;
  disabled?: boolean;
}

export const PaymentIconButton = ({ source, disabled, ...rest }: Props) => (
  <IconButton {...rest} disabled={disabled} style={[styles.button, disabled && styles.disabled]}>
    <Image source={source} style={styles.icon} />
  </IconButton>
);

const styles = StyleSheet.create({
  button: { width: 50, height: 50, borderRadius: 6 },
  disabled: { opacity: 0.3 },
  icon: { width: 25, height: 25 },
});
