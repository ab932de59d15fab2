import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { SPOKEN } from '../../Localisation/spoken';
import { Colors } from '../../Theme/AppTheme';

export const Spinner = (look: Pick<ActivityIndicatorProps, 'size' | 'style'>) => (
  <ActivityIndicator aria-label={SPOKEN.loading} color={Colors.qlRed} {...look} />
);
