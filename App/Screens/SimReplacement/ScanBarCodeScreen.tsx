import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Viewfinder } from '../../Components/Camera/Viewfinder';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { simReplacementTexts as texts } from '../../Localisation/simReplacementTexts';
import { showAlertText } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { SERIAL_LENGTH } from './serial';

/**
 * All formats that can contain a serial number. Not those of products (EAN and UPC), because Android only reports one of
 * the codes in sight.
 */
const SCANNER_SETTINGS = {
  barcodeTypes: [
    ...(['code128', 'code39', 'code93', 'codabar', 'itf14'] as const),
    ...(['qr', 'datamatrix', 'pdf417', 'aztec'] as const),
  ],
};

const returnToSimReplacement = (barcode?: string) =>
  rootNavigationService.navigate('SimReplacementScreen', barcode ? { barcode } : undefined);

/** Scans the serial number on the back of a new SIM card. */
export const ScanBarCodeScreen = withPageTracker(function ScanBarCodeScreen() {
  /** The camera reports the same code repeatedly. */
  const isDone = useRef(false);
  const lastSerial = useRef('');
  const handleBarcode = ({ data }: { data: string }) => {
    if (isDone.current || data.length !== SERIAL_LENGTH) return;
    // Android sometimes misreads a digit, which could be another card's serial number.
    const isConfirmed = data === lastSerial.current;
    lastSerial.current = data;
    if (!isConfirmed) return;
    isDone.current = true;
    returnToSimReplacement(data);
    showAlertText('success', texts.scanned, 'SimReplacementScreen');
  };
  return (
    <View style={styles.screen}>
      <ScreenHeader
        navigation={useNavigation()}
        isHidden
        headerBgColor={Colors.qlBlack}
        statusBarStyle="light-content"
      />
      <View style={styles.view}>
        <Viewfinder
          isCloseUp
          flash="auto"
          barcodeScannerSettings={SCANNER_SETTINGS}
          onBarcodeScanned={handleBarcode}
          permissionTexts={texts.camera}
        >
          <View pointerEvents="none" style={StyleSheet.absoluteFill}>
            <View style={[styles.around, styles.half]} />
            <View style={styles.middle}>
              <View style={[styles.around, styles.side]} />
              <View style={styles.frame} />
              <View style={[styles.around, styles.side]} />
            </View>
            <View style={[styles.around, styles.half]}>
              <Text style={styles.aim}>{texts.aim}</Text>
            </View>
          </View>
        </Viewfinder>
        <Touchable onPress={() => returnToSimReplacement()} style={styles.back}>
          <LineGlyph name="arrow-left" size={28} color={Colors.qlWhite} />
          <Text style={styles.backText}>{texts.back}</Text>
        </Touchable>
      </View>
    </View>
  );
}, 'ScanBarCodeScreen');

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlBlack },
  view: { flex: 1 },
  around: { backgroundColor: Colors.transparent80 },
  half: { flex: 1 },
  middle: { flexDirection: 'row', height: '15%' },
  side: { width: '5%' },
  frame: { flex: 1, borderWidth: 1, borderColor: Colors.qlWhite },
  aim: { ...typography.body, color: Colors.qlWhite, textAlign: 'center', padding: Spacing.page },
  back: {
    position: 'absolute',
    top: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 56,
    paddingHorizontal: 12,
  },
  backText: { ...typography.subheading, color: Colors.qlWhite },
});
