import { Platform, type ViewStyle } from 'react-native';

interface Shadow {
  opacity: number;
  radius: number;
  /** How far down it falls. */
  offset: number;
  elevation: number;
}

/** iOS draws a shadow from colour, radius and offset, Android from the elevation, the browser from one text. */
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

/** The shadow of cards on the app's grey ground; Android knows one strength only. */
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
