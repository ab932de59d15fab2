import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { returnToHost } from '../../Platform/returnToHost';
import { Images, Spacing, typography } from '../../Theme/AppTheme';
import { RegistrationPage } from './RegistrationPage';
import { RegistrationTimeline } from './RegistrationTimeline';

export function FinishRegistrationScreen() {
  const texts = useRegistrationLocaleTexts();
  return (
    <RegistrationPage header={{ isBackVisible: false, isLogoVisible: true }}>
      <RegistrationTimeline current={2} isComplete />
      <View style={styles.row}>
        <View style={styles.texts}>
          <Heading size="title">{texts.prepaid_screen_finish_title}</Heading>
          <Text style={typography.body}>{texts.prepaid_screen_finish_subtitle}</Text>
        </View>
        <Image source={Images.PrepaidRegistration.kiru} contentFit="contain" style={styles.kiru} />
      </View>
      <ActionButton text={texts.prepaid_screen_finish_cta} onPress={returnToHost} />
    </RegistrationPage>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: Spacing.page },
  texts: { flex: 1, gap: 8 },
  kiru: { width: 120, height: 120 },
});
