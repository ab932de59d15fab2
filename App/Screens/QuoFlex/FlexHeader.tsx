import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BackButton, CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { CompactText } from '../../Components/Controls/CompactText';
import { Colors, typography } from '../../Theme/AppTheme';

interface Props {
  title?: string;
  /** Whether the operator's image is behind the buttons. They then have their own background. */
  isOnImage?: boolean;
}

export function FlexHeader({ title, isOnImage = false }: Props) {
  const { goBack } = useNavigation();
  const button = { size: 30, color: Colors.qlWhite, onPress: goBack, style: isOnImage && styles.onImage };
  return (
    <View style={styles.bar}>
      <BackButton {...button} />
      <CompactText accessibilityRole="header" style={styles.title}>
        {title}
      </CompactText>
      <CloseButton {...button} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  onImage: { borderRadius: 22, backgroundColor: Colors.transparent55 },
  title: { ...typography.heading, flex: 1, textAlign: 'center', color: Colors.qlWhite },
});
