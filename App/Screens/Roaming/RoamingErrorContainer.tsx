import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { TextWithLinks } from 'rn-qlx-foundation/Components/TextWithLinks';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { openLink } from '../../Components/Web/openLink';
import { appConfig } from '../../Config/appConfig';
import { Colors, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

const ABOUT_UNUSUAL_USE = `${appConfig.web_site_url}/roaming/#/intrebari-frecvente/ce-inseamna-o-utilizare-excesiva-abuziva-sau-anormala-a-serviciului-de-roaming-in-see`;

interface Props {
  isWarning?: boolean;
  errorMessage: string;
  /** Link at the end of the message. Opens the page about unusual use. */
  hyperLink?: string;
  button?: { text: string; onPress: () => void; loading?: boolean; testID?: string };
  testID?: string;
}

export const RoamingErrorContainer = ({ isWarning = false, errorMessage, hyperLink, button, testID }: Props) => (
  <View style={[surface, styles.box, isWarning && styles.warning]}>
    <View accessibilityRole="alert" style={styles.message}>
      <Image
        source={isWarning ? Images.icYellowWarning : Images.icWarningNotificationUiredActive}
        style={styles.image}
      />
      <TextWithLinks testID={testID} style={styles.text}>
        {errorMessage}
        {hyperLink && (
          <Text accessibilityRole="link" onPress={() => openLink(ABOUT_UNUSUAL_USE)} style={styles.link}>
            {hyperLink}
          </Text>
        )}
      </TextWithLinks>
    </View>
    {button && <ActionButton {...button} type={isWarning ? 'primary' : 'default'} marginTop={0} />}
  </View>
);

const styles = StyleSheet.create({
  box: { gap: 12, borderWidth: 1, borderColor: Colors.qlRed },
  warning: { borderColor: Colors.qlFireBush },
  message: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  image: { width: 32, height: 32 },
  text: { ...typography.body, flex: 1 },
  link: { textDecorationLine: 'underline' },
});
