import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

export const Spinner = (props: Pick<ActivityIndicatorProps, 'size' | 'style'>) => (
  <ActivityIndicator aria-label={useAccessibilityLabels().loading} color={Colors.qlRed} {...props} />
);
