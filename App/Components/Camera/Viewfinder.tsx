import { useIsFocused, useNavigation } from '@react-navigation/native';
import { type ComponentProps, type PropsWithChildren, type Ref, useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { useIsPaused } from '../../Platform/appState';
import { type Camera, CameraView } from '../../Platform/Camera';
import { checkOrRequestPermission } from '../../Platform/checkOrRequestPermission';
import { openSettings } from '../../Platform/permissions';
import { Colors } from '../../Theme/AppTheme';
import { Notice } from '../Notices/Notice';

interface PermissionTexts {
  title: string;
  message: string;
  accept: string;
  refuse: string;
}

type CameraViewProp =
  'animateShutter' | 'flash' | 'enableTorch' | 'onCameraReady' | 'barcodeScannerSettings' | 'onBarcodeScanned';

type Props = Pick<ComponentProps<typeof CameraView>, CameraViewProp> &
  PropsWithChildren<{
    ref?: Ref<Camera>;
    /** Shown when the user has denied access to the camera. */
    permissionTexts: PermissionTexts;
    /** For small objects, such as cards. */
    isCloseUp?: boolean;
  }>;

/**
 * Shows cards about twice as large, so that users hold the phone further away. Otherwise some iPhones can't focus,
 * because their main camera needs a distance of 20 cm or more.
 */
const CLOSE_UP_ZOOM = Platform.OS === 'ios' ? 0.15 : 0;

const requestCameraPermission = () => checkOrRequestPermission('camera');

/** Preview of the back camera, active only while its screen is focused. Children appear on top of it. */
export function Viewfinder({ permissionTexts, isCloseUp = false, children, ...camera }: Props) {
  const isFocused = useIsFocused();
  const isPaused = useIsPaused();
  const navigation = useNavigation();
  const { cameraFailed, cameraRetry } = useAccessibilityLabels();
  const [hasFailed, setFailed] = useState(false);
  const [status, setStatus] = useState<Awaited<ReturnType<typeof requestCameraPermission>>>();
  useEffect(() => {
    requestCameraPermission().then(setStatus, recordError);
  }, []);
  /** If the system doesn't show its permission dialog again, the user can only allow access in the settings. */
  const requestAgainOrOpenSettings = async () => {
    const newStatus = await requestCameraPermission();
    setStatus(newStatus);
    if (newStatus === 'blocked') await openSettings();
  };

  if (hasFailed)
    return (
      <View style={styles.view}>
        <Notice isOnRed text={cameraFailed} action={{ text: cameraRetry, onPress: () => setFailed(false) }} />
      </View>
    );
  if (status === 'granted')
    return (
      <View style={styles.view}>
        {isFocused && (
          <CameraView
            {...camera}
            enableTorch={camera.enableTorch && !isPaused} // iOS only turns the light on again if this changes
            zoom={isCloseUp ? CLOSE_UP_ZOOM : 0}
            onMountError={({ message }) => {
              recordError(new Error(message));
              setFailed(true);
            }}
            facing="back"
            mute
            responsiveOrientationWhenOrientationLocked // users may hold the phone sideways to photograph a document
            style={styles.view}
          />
        )}
        {children}
      </View>
    );
  if (!status) return <View style={styles.view} />;
  const { title, message, accept, refuse } = permissionTexts;
  return (
    <View style={styles.view}>
      <Notice
        kind="information"
        isOnRed
        title={title}
        text={message}
        action={{ text: accept, onPress: () => requestAgainOrOpenSettings().catch(recordError) }}
        secondAction={{ text: refuse, onPress: navigation.goBack }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: Colors.qlBlack } });
