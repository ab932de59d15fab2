// Used only by the operator's other apps.
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { type ThemeOverrides, useTheme } from '../FoundationTheme';

interface Props {
  width?: DimensionValue;
  height?: DimensionValue;
  color?: string;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  theme?: ThemeOverrides;
}

export function Divider({ width, height, color, containerStyle, style, theme }: Props) {
  const { dividerTwo } = useTheme(theme).colors;
  return (
    <View style={[{ paddingHorizontal: 16 }, containerStyle]}>
      <View style={[{ width, height, backgroundColor: color ?? dividerTwo }, style]} />
    </View>
  );
}
