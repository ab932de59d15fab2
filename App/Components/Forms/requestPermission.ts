import { Alert } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { PERMISSION_KINDS, type PermissionKind, PERMISSION_TEXTS as TEXTS } from '../../Localisation/permissionTexts';
import { checkOrRequestPermission } from '../../Platform/checkOrRequestPermission';
import {
  checkPermission,
  openSettings,
  type Permission,
  type PermissionStatus,
  requestLocation,
} from '../../Platform/permissions';
import { IS_ANDROID_DEVICE } from '../../Theme/AppTheme';

const NAMES: Record<PermissionKind, Permission> = {
  photo: 'photos',
  documents: 'photos',
  contacts: 'contacts',
  camera: 'camera',
  location: 'location',
};

const showSettings = () => openSettings().catch(recordError);

function showBlockedAlert({ access, object }: (typeof PERMISSION_KINDS)[PermissionKind]) {
  Alert.alert(`${TEXTS.blockedTitle}${access}`, `${TEXTS.blockedMessage}${object}.`, [
    { text: TEXTS.refuse, style: 'cancel' },
    { text: TEXTS.openSettings, onPress: showSettings },
  ]);
}

const showUnavailableAlert = (title: string, onPress?: () => void) =>
  Alert.alert(title, TEXTS.unavailableMessage, [{ text: TEXTS.understood, style: 'cancel', onPress }]);

/**
 * Resolves with `true` if the permission is granted, otherwise rejects with `false`. Shows an alert if it is blocked or
 * unavailable.
 */
export async function requestPermission(kind: PermissionKind): Promise<true> {
  const texts = PERMISSION_KINDS[kind];
  const status = await checkOrRequestPermission(NAMES[kind]);
  if (status === 'granted') return true;
  if (status === 'blocked') showBlockedAlert(texts);
  if (status === 'unavailable') showUnavailableAlert(texts.unavailable);
  throw false;
}

/** Android only grants access in the background in a separate request, after access during use was granted. */
async function requestBackgroundLocation(): Promise<PermissionStatus> {
  if (IS_ANDROID_DEVICE) {
    const status = await requestLocation('location');
    if (status !== 'granted') return status;
  }
  return requestLocation('backgroundLocation');
}

/**
 * Like `requestPermission`, for the location in the background. Rejects only after the user has closed the alert, or if
 * the system doesn't respond.
 */
export async function requestBackgroundPermission(): Promise<true> {
  const status = await checkPermission('backgroundLocation');
  if (status === 'granted' || (status === 'denied' && (await requestBackgroundLocation()) === 'granted')) return true;
  await new Promise<void>((resolve) => {
    if (status === 'unavailable') showUnavailableAlert(PERMISSION_KINDS.location.unavailable, resolve);
    else if (status !== 'blocked') resolve();
    else
      Alert.alert(TEXTS.locationTitle, TEXTS.locationMessage, [
        { text: TEXTS.notNow, style: 'cancel', onPress: () => resolve() },
        { text: TEXTS.allow, onPress: () => showSettings().finally(resolve) },
      ]);
  });
  throw false;
}
