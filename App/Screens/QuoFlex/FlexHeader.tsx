import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BackButton, CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { CompactText } from '../../Components/Controls/CompactText';
import { Colors, typography } from '../../Theme/AppTheme';

export function FlexHeader({ title }: { title?: string }) {
  const { goBack } = useNavigation();
  return (
    <View style={styles.bar}>
      <BackButton size={30} color={Colors.qlWhite} onPress={goBack} />
      <CompactText accessibilityRole="header" style={styles.title}>
        {title}
      </CompactText>
      <CloseButton size={30} color={Colors.qlWhite} onPress={goBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  title: { ...typography.heading, flex: 1, textAlign: 'center', color: Colors.qlWhite },
});
