import { Alert } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import type { RegistrationTexts } from '../../Localisation/registrationTranslations';
import { checkOrRequestPermission } from '../../Platform/checkOrRequestPermission';
import { openSettings } from '../../Platform/permissions';
import { type PickedFile, pickPhoto } from '../../Platform/pickers';
import { IS_IOS_DEVICE } from '../../Theme/AppTheme';

/** Returns a photo from the gallery, or undefined if the user chooses none or denies access. */
export async function choosePhoto({ permissions }: RegistrationTexts): Promise<PickedFile | undefined> {
  if ((await checkOrRequestPermission('photos')) === 'granted') return pickPhoto(0.7);
  const settings = {
    text: permissions.toSettingsCta,
    onPress: () => {
      openSettings().catch(recordError);
    },
  };
  Alert.alert(permissions.photosTitle, permissions.photosMessage, [
    { text: permissions.noThankYou, style: 'cancel' },
    ...(IS_IOS_DEVICE ? [settings] : []),
  ]);
  return undefined;
}
