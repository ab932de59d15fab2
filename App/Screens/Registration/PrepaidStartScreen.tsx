import { useFocusEffect } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useCallback } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { unlockOrientation } from '../../Platform/orientation';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { growingItem, Images, Spacing, typography } from '../../Theme/AppTheme';
import { ChooseDocumentModal } from './ChooseDocumentModal';
import { LanguagePicker } from './LanguagePicker';
import { PrepaidRegFaq } from './PrepaidRegFaq';
import { RegistrationPage } from './RegistrationPage';
import { RegistrationTimeline } from './RegistrationTimeline';

export const PrepaidStartScreen = withPageTracker(function PrepaidStartScreen() {
  const texts = useRegistrationLocaleTexts();
  const fontScale = useFontScale();
  const isLoading = useAppSelector(PrepaidRegSelectors.selectLoading);
  const isModalVisible = useAppSelector(PrepaidRegSelectors.selectModalVisibility);
  useFocusEffect(
    useCallback(() => {
      unlockOrientation(); // the camera uses landscape
      // Close the document sheet, because it also opens if the response arrives after the user has left this screen.
      store.dispatch(PrepaidRegActions.closeModal());
    }, []),
  );
  return (
    <RegistrationPage top={<LanguagePicker />}>
      <View style={styles.greeting}>
        <View style={[styles.texts, { flexBasis: 150 * fontScale }]}>
          <Text accessibilityRole="header" style={styles.hello}>
            {`${texts.prepaid_screen_welcome_message}!`}
          </Text>
          <Text style={typography.body}>{texts.prepaid_screen_welcome_subtitle}</Text>
          <ActionButton
            text={texts.prepaid_screen_cta_button}
            loading={isLoading && !isModalVisible}
            loadingText={texts.is_loading}
            maxWidth={180 * fontScale}
            onPress={() => store.dispatch(PrepaidRegActions.getIdTypesTorp())}
          />
        </View>
        <Image source={Images.PrepaidRegistration.kiru} contentFit="contain" style={styles.kiru} />
      </View>
      <View style={styles.steps}>
        <RegistrationTimeline current={0} />
      </View>
      <PrepaidRegFaq />
      <ChooseDocumentModal
        isModalVisible={isModalVisible}
        onDismiss={() => store.dispatch(PrepaidRegActions.closeModal())}
        toggleModal={() => store.dispatch(PrepaidRegActions.toggleModal())}
      />
    </RegistrationPage>
  );
}, 'PrepaidStartScreen');

const styles = StyleSheet.create({
  // With large fonts, the image wraps below the text.
  greeting: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  texts: growingItem,
  hello: { ...typography.figure, marginBottom: 8 },
  kiru: { width: 120, height: 120, marginLeft: 'auto' },
  steps: { marginVertical: Spacing.page },
});
