import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useSpoken } from '../../Localisation/spoken';
import { Colors } from '../../Theme/AppTheme';

export const Spinner = (look: Pick<ActivityIndicatorProps, 'size' | 'style'>) => (
  <ActivityIndicator aria-label={useSpoken().loading} color={Colors.qlRed} {...look} />
);
