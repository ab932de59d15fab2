import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LottieSpinner } from '../Notices/LottieSpinner';

type Props = PropsWithChildren<{ color?: 'white' | 'red'; style?: StyleProp<ViewStyle> }>;

export const SheetSpinner = ({ color, style, children }: Props) => (
  <View style={[styles.place, style]}>
    <LottieSpinner spinnerColor={color} spinnerStyles={SIZE} />
    {children}
  </View>
);

const SIZE = { width: 180, height: 180 };

const styles = StyleSheet.create({ place: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' } });
