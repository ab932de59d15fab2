import type { PropsWithChildren } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { Fonts } from '../../Theme/AppTheme';

export const BoldText = ({ customStyles, children }: PropsWithChildren<{ customStyles?: StyleProp<TextStyle> }>) => (
  <Text style={[Fonts.quorvel.bold, customStyles]}>{children}</Text>
);
