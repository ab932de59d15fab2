import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Viewfinder } from '../../Components/Camera/Viewfinder';
import { CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { IconButton } from '../../Components/Controls/IconButton';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import type { RegistrationTexts } from '../../Localisation/registrationTranslations';
import { showAlertText } from '../../Navigation/alerts';
import { type Camera, takePicture } from '../../Platform/Camera';
import { lockLandscape, unlockOrientation } from '../../Platform/orientation';
import { useAppSelector } from '../../Store/hooks';
import { type DocumentType, PrepaidRegActions } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';
import { FlashButton, type FlashMode } from './FlashButton';
import { PhotoPreview } from './PhotoPreview';
import { RegistrationLanguageProvider } from './RegistrationLanguageProvider';

function getInstruction(texts: RegistrationTexts, document: DocumentType | null, isBack: boolean) {
  const { prepaid_screen_camera_header_title3: feminine, prepaid_screen_camera_header_title3_m: masculine } = texts;
  const names = {
    CI: {
      front: texts.prepaid_screen_camera_header_title2_option_1,
      back: texts.prepaid_screen_camera_header_back_title2_option_1,
      suffix: feminine,
    },
    PASSPORT: {
      front: texts.prepaid_screen_camera_header_title2_option_2,
      back: texts.prepaid_screen_camera_header_back_title2_option_2,
      suffix: masculine,
    },
    RESIDENCE_PERMIT: {
      front: texts.prepaid_screen_camera_header_title2_option_3,
      back: texts.prepaid_screen_camera_header_back_title2_option_3,
      suffix: masculine,
    },
  };
  const { front, back, suffix } = names[document ?? 'CI'];
  const parts = isBack
    ? [texts.prepaid_screen_camera_header_back_title1, back, suffix]
    : [texts.prepaid_screen_camera_header_title1, front, suffix];
  return parts.map((part) => part.trim()).join(' ');
}

/** Photographs one or both sides of a document, and sends them for recognition. */
export const CameraScreen = withPageTracker(function CameraScreen() {
  const texts = useRegistrationLocaleTexts();
  const navigation = useNavigation();
  const window = useWindowDimensions();
  const { loading, cameraScreenIsModalVisible, needsBack, isFrontIdImageStored, documentType } = useAppSelector(
    ({ prepaidReg }) => prepaidReg,
  );
  const camera = useRef<Camera>(null);
  const isReady = useRef(false);
  const [flash, setFlash] = useState<FlashMode>('auto');
  const [photo, setPhoto] = useState<string>();
  /** Approved on this visit. The store may still contain the front of another document. */
  const [frontPhoto, setFrontPhoto] = useState<string>();
  const isBack = needsBack && isFrontIdImageStored && frontPhoto !== undefined;

  useFocusEffect(
    useCallback(() => {
      lockLandscape();
      return () => {
        unlockOrientation();
      };
    }, []),
  );

  async function capture() {
    if (!camera.current || !isReady.current) return;
    isReady.current = false; // ignore taps until the photo is taken
    try {
      setPhoto(await takePicture(camera.current));
      unlockOrientation();
      store.dispatch(PrepaidRegActions.openCameraModal());
    } catch (error) {
      recordError(error); // for example, the phone has no space for the photo
      showAlertText('danger', texts.general_error, 'CameraScreen');
    }
    isReady.current = true;
  }

  function reopenCamera() {
    lockLandscape();
    store.dispatch(PrepaidRegActions.closeCameraModal());
  }

  function approve() {
    if (!photo) return;
    if (isBack) {
      store.dispatch(PrepaidRegActions.startOcrAttempt({ idScanBase64: frontPhoto, idScanBackBase64: photo }));
    } else if (needsBack) {
      setFrontPhoto(photo);
      store.dispatch(PrepaidRegActions.storeFrontIdImage(photo));
      reopenCamera();
    } else store.dispatch(PrepaidRegActions.startOcrAttempt({ idScanBase64: photo }));
  }

  const isPortrait = window.height > window.width; // browsers may ignore `lockLandscape`
  const { cameraTitle, cameraMessage, noThankYou } = texts.permissions;
  return (
    <RegistrationLanguageProvider>
      <View style={styles.screen}>
        <ScreenHeader
          navigation={navigation}
          isHidden
          isStatusBarHidden
          headerBgColor={Colors.qlBlack}
          statusBarStyle="light-content"
        />
        <View style={[styles.whole, isPortrait && styles.upright]}>
          <View style={styles.view}>
            <Viewfinder
              ref={camera}
              isCloseUp
              flash={flash}
              onCameraReady={() => {
                isReady.current = true;
              }}
              permissionTexts={{
                title: cameraTitle,
                message: cameraMessage,
                accept: texts.prepaid_screen_confirm_cta,
                refuse: noThankYou,
              }}
            />
            <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.instruction}>
              {getInstruction(texts, documentType, isBack)}
            </Text>
          </View>
          <View style={[styles.controls, isPortrait && styles.lyingControls]}>
            <CloseButton size={28} color={Colors.qlWhite} onPress={navigation.goBack} />
            <Shutter onPress={capture} />
            <FlashButton flash={flash} onChange={setFlash} />
          </View>
        </View>
        <PhotoPreview
          // If a link interrupted an earlier visit, the preview is still marked as open in the store.
          isVisible={cameraScreenIsModalVisible && photo !== undefined}
          base64={photo}
          fit="contain"
          isLoading={loading}
          onRetake={reopenCamera}
          onApprove={approve}
        />
      </View>
    </RegistrationLanguageProvider>
  );
}, 'CameraScreen');

const Shutter = ({ onPress }: { onPress: () => void }) => (
  <IconButton label={useAccessibilityLabels().takePicture} onPress={onPress} style={styles.ring}>
    <View style={styles.disc} />
  </IconButton>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlBlack },
  whole: { flex: 1, flexDirection: 'row' },
  upright: { flexDirection: 'column' },
  view: { flex: 1 },
  instruction: {
    ...typography.body,
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    padding: 12,
    textAlign: 'center',
    backgroundColor: Colors.transparentWhite65,
  },
  controls: {
    width: 104,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 16,
    backgroundColor: Colors.qlBlack,
  },
  lyingControls: { width: '100%', flexDirection: 'row', paddingHorizontal: 32 },
  ring: { width: 72, height: 72, borderRadius: 36, borderWidth: 4, borderColor: Colors.qlWhite },
  disc: { width: 56, height: 56, borderRadius: 28, backgroundColor: Colors.qlWhite },
});
