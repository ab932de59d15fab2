import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { MYQLWebView } from '../../Components/Web/MYQLWebView';
import { appConfig } from '../../Config/appConfig';
import { useRouteParams } from '../../Navigation/routeParams';
import { PhoneContactPicker } from './PhoneContactPicker';

/** The game. The headers of the first request identify the player. The page can ask for a contact to play with. */
export function DashboardWebviewGamificationScreen() {
  const navigation = useNavigation();
  const { webviewUrl, gamificationHeaders } = useRouteParams<'DashboardWebviewGamificationScreen'>();
  const [isContactPickerVisible, setContactPickerVisible] = useState(false);
  const [contactScript, setContactScript] = useState({ text: '', injectionCount: 0 });

  const sendContact = (number: string, givenName: string) => {
    setContactPickerVisible(false);
    setContactScript(({ injectionCount }) => {
      const count = injectionCount + 1;
      const values = [givenName, number].map((value) => JSON.stringify(value)).join();
      // A script runs only if it differs from the previous one, so the count makes each one unique.
      return { text: `onContactRequestSucces(${values}); console.log(${count});`, injectionCount: count };
    });
  };
  if (!webviewUrl) return null;
  return (
    <>
      <MYQLWebView
        uri={webviewUrl}
        trustedOrigin={appConfig.gamification_url}
        headers={gamificationHeaders}
        injectedJavaScriptRef={contactScript.text}
        startInLoadingState={false}
        onMessageSent={(message) => message === 'requestContact' && setContactPickerVisible(true)}
        onClose={navigation.goBack}
      />
      <PhoneContactPicker
        isVisible={isContactPickerVisible}
        onToggle={setContactPickerVisible}
        onSelect={sendContact}
      />
    </>
  );
}
