import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { typography } from '../../Theme/AppTheme';
import { LottieSpinner } from '../Notices/LottieSpinner';
import { ReadAloud } from '../Notices/ReadAloud';

interface Props {
  color?: 'white' | 'red';
  /** Shown below the animation. */
  text?: string;
  style?: StyleProp<ViewStyle>;
}

export function SheetSpinner({ color, text, style }: Props) {
  const { loading } = useAccessibilityLabels();
  return (
    <ReadAloud isTemporary label={text ?? loading} style={[styles.place, style]}>
      <LottieSpinner spinnerColor={color} spinnerStyles={SIZE} />
      {text && <Text style={typography.subheading}>{text}</Text>}
    </ReadAloud>
  );
}

const SIZE = { width: 180, height: 180 };

const styles = StyleSheet.create({ place: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' } });
