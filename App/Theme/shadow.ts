import { Platform, type ViewStyle } from 'react-native';

interface Shadow {
  opacity: number;
  radius: number;
  offset: number;
  elevation: number;
}

/** iOS uses colour, opacity, radius and offset; Android uses the elevation, and browsers `boxShadow`. */
export const shadow = ({ opacity, radius, offset, elevation }: Shadow): ViewStyle =>
  Platform.OS === 'web'
    ? { boxShadow: `0 ${offset}px ${radius}px rgba(0, 0, 0, ${opacity})` }
    : {
        shadowColor: '#000000',
        shadowOpacity: opacity,
        shadowRadius: radius,
        shadowOffset: { width: 0, height: offset },
        elevation,
      };

/** Shadow of cards on the app's grey background. Android ignores `opacity`. */
export const createCardShadow = (opacity: number): ViewStyle =>
  Platform.select({
    ios: {
      shadowColor: 'rgba(0, 0, 0, 0.16)',
      shadowOffset: { width: 0, height: 2 },
      shadowRadius: 8,
      shadowOpacity: opacity,
    },
    android: { elevation: 6 },
    default: { boxShadow: `0 2px 8px rgba(0, 0, 0, ${0.16 * opacity})` },
  });
