import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { BoldText } from '../../Components/Controls/BoldText';
import { GuardedTouchable } from '../../Components/Controls/Touchable';
import { WarningTriangleIcon } from '../../Components/Controls/WarningTriangleIcon';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { useScreenReaderAnnouncement } from '../../Components/Notices/useReadAloud';
import { getSmsErrorText } from '../../Localisation/registrationTranslations';
import { useAppSelector } from '../../Store/hooks';
import { PRConfirmPhoneNumberActions, PRConfirmPhoneNumberSelectors } from '../../Store/prConfirmPhoneNumber';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Colors, Images, Spacing, typography } from '../../Theme/AppTheme';
import { CodeInput } from './CodeInput';
import { AssistantFaceIcon } from './icons';
import { RegistrationPage } from './RegistrationPage';

const confirm = (code: string) => store.dispatch(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt(code));

/** Counts failures. Used as a key, so that the code field is cleared after each of them. */
function useFailureCount(error: string | null) {
  const [previous, setPrevious] = useState({ error, count: 0 });
  if (previous.error !== error) setPrevious({ error, count: previous.count + (error ? 1 : 0) });
  return previous.count;
}

/** Asks for the code that was sent to the number by SMS, to prove that it is the user's. */
export const ValidateNewPhoneNumberScreen = withPageTracker(function ValidateNewPhoneNumberScreen() {
  const texts = useRegistrationLocaleTexts();
  const navigation = useNavigation();
  const error = useAppSelector(PRConfirmPhoneNumberSelectors.selectServerError);
  const isLoading = useAppSelector(PRConfirmPhoneNumberSelectors.selectLoading);
  const msisdn = useAppSelector(PrepaidRegSelectors.selectMsisdn);
  const failureCount = useFailureCount(error);
  useScreenReaderAnnouncement(isLoading ? texts.prepaid_screen_validate_phone_checking_short_code : '');
  useScreenReaderAnnouncement(error ? getSmsErrorText(texts, error) : '');
  const sendAgain = () => store.dispatch(PRConfirmPhoneNumberActions.prSendSmsAttempt(msisdn));
  return (
    <RegistrationPage header={{ isHidden: true }}>
      <View style={styles.bubble}>
        {isLoading ? (
          <Text style={typography.body}>{texts.prepaid_screen_validate_phone_checking_code}</Text>
        ) : (
          <>
            <Text style={typography.body}>
              {`${texts.prepaid_screen_validate_phone_sms_sent} `}
              <BoldText>{msisdn}</BoldText>.
            </Text>
            <Text style={typography.body}>{texts.confirm_email_kiru_message_last_text}</Text>
            <Link text={texts.prepaid_screen_validate_phone_change_no} onPress={navigation.goBack} />
          </>
        )}
      </View>
      <View style={styles.face}>
        {isLoading || error ? (
          <Image source={Images.PrepaidRegistration.kiruWhistling} contentFit="contain" style={styles.whistling} />
        ) : (
          <AssistantFaceIcon />
        )}
      </View>
      {error && (
        <View accessibilityRole="alert" style={styles.error}>
          <WarningTriangleIcon width={24} height={24} />
          <Text style={styles.errorText}>{getSmsErrorText(texts, error)}</Text>
        </View>
      )}
      <View style={styles.code}>
        <CodeInput
          key={failureCount}
          autoFocus
          label={texts.confirm_email_kiru_message_last_text}
          onComplete={confirm}
        />
      </View>
      {isLoading ? (
        <Text style={styles.checking}>{texts.prepaid_screen_validate_phone_checking_short_code}</Text>
      ) : (
        <View style={styles.again}>
          <Link text={texts.prepaid_screen_validate_phone_resend_code} onPress={sendAgain} />
        </View>
      )}
    </RegistrationPage>
  );
}, 'ValidateNewPhoneNumberScreen');

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <GuardedTouchable appearance={text} accessibilityRole="link" onPress={onPress} style={styles.target}>
    <Text style={styles.link}>{text}</Text>
  </GuardedTouchable>
);

const styles = StyleSheet.create({
  bubble: {
    minHeight: 132,
    justifyContent: 'center',
    gap: 8,
    padding: Spacing.box,
    borderRadius: 20,
    borderBottomRightRadius: 0,
    backgroundColor: Colors.qlWhite,
  },
  face: { alignSelf: 'flex-end', height: 110, marginTop: 8 },
  whistling: { width: 110, height: 110 },
  target: { minHeight: 44, justifyContent: 'center' },
  link: { ...typography.body, textDecorationLine: 'underline' },
  error: { alignItems: 'center', gap: 8, marginTop: 8 },
  errorText: { ...typography.body, textAlign: 'center' },
  code: { alignItems: 'center', marginTop: Spacing.page },
  checking: { ...typography.title, marginTop: Spacing.page, textAlign: 'center' },
  again: { alignItems: 'center', marginTop: Spacing.tiles },
});
