import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { type LayoutRectangle, StyleSheet, Text, View } from 'react-native';
import { recordError, recordOnce } from '../../Analytics/crashReporter';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Viewfinder } from '../../Components/Camera/Viewfinder';
import { CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { SCAN_PERMISSION_TEXTS } from '../../Localisation/permissionTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { type Camera, takePicture } from '../../Platform/Camera';
import { recognizeText, type TextBlock } from '../../Platform/textRecognition';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';
import { FlashButton, type FlashMode } from './FlashButton';
import { PhotoPreview } from './PhotoPreview';
import { RegistrationLanguageProvider } from './RegistrationLanguageProvider';
import { findCui } from './validateCui';

const COMPANY_TAB = 1;

/** Scans a company's tax code, and photographs the document as soon as the code is recognised. */
export const CameraScreenScanRegCode = withPageTracker(function CameraScreenScanRegCode() {
  const texts = useRegistrationLocaleTexts();
  const navigation = useNavigation();
  const isLoading = useAppSelector(PrepaidRegSelectors.selectLoading);
  const [camera, setCamera] = useState<Camera | null>(null);
  const [flash, setFlash] = useState<FlashMode>('auto');
  const [isReady, setReady] = useState(false);
  /** The camera is unmounted while another screen is open, and the next one has to get ready first. */
  const handleCameraRef = useCallback((view: Camera | null) => {
    setCamera(view);
    if (!view) setReady(false);
  }, []);
  const [size, setSize] = useState<LayoutRectangle>();
  const [canDetectText, setCanDetectText] = useState(true);
  const [textBlocks, setTextBlocks] = useState<TextBlock[]>([]);
  const [scan, setScan] = useState({ regCode: '', fileBase64: '' });
  const [isModalVisible, setModalVisible] = useState(false);

  useEffect(() => {
    if (!camera || !isReady || !size || !canDetectText) return;
    async function capture(regCode: string, activeCamera: Camera) {
      setCanDetectText(false);
      try {
        setScan({ regCode, fileBase64: await takePicture(activeCamera) });
        setModalVisible(true);
      } catch (error) {
        recordError(error);
        setCanDetectText(true);
      }
    }
    const handleText = (blocks: TextBlock[]) => {
      setTextBlocks(blocks);
      const code = findCui(blocks.map(({ value }) => value));
      if (code) capture(code, camera);
    };
    return recognizeText(camera, size, handleText, recordOnce);
  }, [camera, isReady, size, canDetectText]);

  const reject = () => {
    setModalVisible(false);
    setCanDetectText(true);
  };
  /** Opens the company's form, which uses the scanned code and photo. */
  const approve = () => {
    setModalVisible(false);
    store.dispatch(PrepaidRegActions.updateCompanyData({ companyName: '', companyAddress: '', ...scan }));
    store.dispatch(PrepaidRegActions.setCustomScenePpr(COMPANY_TAB));
    rootNavigationService.navigate('PrepaidStartScreen');
  };

  return (
    <RegistrationLanguageProvider>
      <View style={styles.screen}>
        <ScreenHeader navigation={navigation} isHidden headerBgColor={Colors.qlBlack} statusBarStyle="light-content" />
        <ScreenContainer background={Colors.qlBlack} isLoading={isLoading}>
          <View style={styles.top}>
            <View style={styles.side} />
            <Text accessibilityRole="header" style={styles.title}>
              {texts.prepaid_screen_camera_reg_code_header_title}
            </Text>
            <CloseButton size={28} color={Colors.qlWhite} onPress={navigation.goBack} />
          </View>
          <View style={styles.view} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
            <Viewfinder
              ref={handleCameraRef}
              // Text recognition takes photos continuously, so it needs a steady light instead of a flash.
              flash="off"
              animateShutter={false}
              enableTorch={flash === 'on'}
              onCameraReady={() => setReady(true)}
              permissionTexts={SCAN_PERMISSION_TEXTS}
            />
            {canDetectText &&
              textBlocks.map(({ value, bounds: { origin, size: block } }) => (
                <Text
                  key={`${origin.x} ${origin.y} ${value}`}
                  aria-hidden
                  style={[styles.block, { left: origin.x, top: origin.y, minHeight: block.height }]}
                >
                  {value}
                </Text>
              ))}
          </View>
          <View style={styles.foot}>
            <FlashButton flash={flash} onChange={setFlash} />
          </View>
        </ScreenContainer>
        <PhotoPreview
          isVisible={isModalVisible}
          base64={scan.fileBase64}
          fit="cover"
          isLoading={isLoading}
          onRetake={reject}
          onApprove={approve}
        />
      </View>
    </RegistrationLanguageProvider>
  );
}, 'CameraScreenScanRegCode');

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlBlack },
  top: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 4 },
  side: { width: 44 },
  title: { ...typography.heading, flex: 1, textAlign: 'center', color: Colors.qlWhite },
  view: { flex: 1, overflow: 'hidden' },
  block: { ...typography.body, position: 'absolute', color: Colors.qlRed },
  foot: { paddingVertical: 12, paddingHorizontal: 12 },
});
