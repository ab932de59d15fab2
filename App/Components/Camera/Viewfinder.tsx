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
    /** What the customer is told who has refused the camera. */
    permissionTexts: PermissionTexts;
  }>;

const requestCameraPermission = () => checkOrRequestPermission('camera');

/** What the back camera sees, while its screen is the one that is seen. Children lie over the picture. */
export function Viewfinder({ permissionTexts, children, ...camera }: Props) {
  const isFocused = useIsFocused();
  const navigation = useNavigation();
  const { cameraFailed, cameraRetry } = useAccessibilityLabels();
  const [hasFailed, setFailed] = useState(false);
  const [status, setStatus] = useState<Awaited<ReturnType<typeof requestCameraPermission>>>();
  useEffect(() => {
    requestCameraPermission().then(setStatus, recordError);
  }, []);
  /** Where the system asks no more, its settings are the only way. */
  const requestAgainOrOpenSettings = async () => {
    const next = await requestCameraPermission();
    setStatus(next);
    if (next === 'blocked') await openSettings();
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
            responsiveOrientationWhenOrientationLocked // a document is photographed as the phone is held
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
