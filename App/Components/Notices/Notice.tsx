import { Image } from 'expo-image';
import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

type Props = PropsWithChildren<{ title: string; text: string; style?: StyleProp<ViewStyle> }>;

/** Says in the middle of a sheet or screen what went wrong; its children, at the foot, what can be done. */
export const Notice = ({ title, text, style, children }: Props) => (
  <View style={[styles.notice, style]}>
    <View style={styles.message} accessibilityRole="alert">
      <Image source={Images.icWarningHiLightTheme} style={styles.picture} />
      <Text testID="Error-errorText" style={styles.title}>
        {title}
      </Text>
      <Text testID="Error-errorText" style={styles.text}>
        {text}
      </Text>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  notice: { flexGrow: 1, padding: 24 },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  picture: { width: 80, height: 80 },
  title: { ...Fonts.quorvel.bold, fontSize: 24, lineHeight: 30, textAlign: 'center', color: Colors.qlMineshaft },
  text: { ...Fonts.quorvel.regular, fontSize: 18, lineHeight: 26, textAlign: 'center', color: Colors.qlMineshaft },
});
