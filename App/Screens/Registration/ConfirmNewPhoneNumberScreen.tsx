import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { Notice } from '../../Components/Notices/Notice';
import { returnToHost } from '../../Platform/returnToHost';
import { Images } from '../../Theme/AppTheme';
import { RegistrationPage } from './RegistrationPage';

/** Shown after another number was registered. */
export function ConfirmNewPhoneNumberScreen() {
  const texts = useRegistrationLocaleTexts();
  return (
    <RegistrationPage header={{ isBackVisible: false, isLogoVisible: true }} hasOwnScroll>
      <Notice
        kind="success"
        image={<Image source={Images.PrepaidRegistration.kiruWinking} contentFit="contain" style={styles.kiru} />}
        title={texts.prepaid_screen_finish_title}
        text={texts.prepaid_screen_enroll_new_number_finish_subtitle}
        action={{ text: texts.prepaid_screen_finish_cta, onPress: returnToHost }}
      />
    </RegistrationPage>
  );
}

const styles = StyleSheet.create({ kiru: { width: 130, height: 130 } });
