import { useIsFocused, useNavigation } from '@react-navigation/native';
import { type ComponentProps, type PropsWithChildren, type Ref, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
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
  }>;

const requestCameraPermission = () => checkOrRequestPermission('camera');

/** Preview of the back camera, active only while its screen is focused. Children appear on top of it. */
export function Viewfinder({ permissionTexts, children, ...camera }: Props) {
  const isFocused = useIsFocused();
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
