import { Image } from 'expo-image';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Colors } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CloseButton } from '../Controls/BackAndCloseButtons';

/** On tablets, the badge and the notch stay as large as on a phone. */
const MAX_WIDTH = 500;

function useSizes() {
  const width = Math.min(useWindowDimensions().width, MAX_WIDTH);
  const badge = Math.round(width / 5.294);
  const notch = Math.round(width / 3.2);
  const barHeight = Math.round((notch * 68) / 112);
  const badgeBottom = Math.round(width / 23);
  return {
    badge,
    notch,
    barHeight,
    badgeBottom,
    badgeOverhang: Math.max(0, badge + badgeBottom - barHeight),
  };
}

/** Includes the part of the badge that sticks out at the top. */
export function useAssistantHeaderHeight() {
  const { barHeight, badgeOverhang } = useSizes();
  return barHeight + badgeOverhang;
}

/** Top edge of the sheet, shaped like the tray, with the assistant in its notch. */
export function AssistantSheetHeader({ onClose }: { onClose: () => void }) {
  const { badge, notch, barHeight, badgeBottom, badgeOverhang } = useSizes();
  return (
    <View style={{ paddingTop: badgeOverhang }}>
      <View style={[styles.band, { height: barHeight }]}>
        <Image source={Images.trayLeft} contentFit="fill" style={styles.left} />
        <Image source={Images.tray} contentFit="fill" style={{ width: notch }} />
        <Image source={Images.trayRight} contentFit="fill" style={styles.right} />
      </View>
      <View style={[styles.place, { bottom: badgeBottom }]}>
        <View style={[styles.badge, { width: badge, height: badge, borderRadius: badge / 2 }]}>
          <Image source={Images.Kiru} style={styles.kiru} />
        </View>
      </View>
      <CloseButton size={24} color={Colors.qlMineshaft} onPress={onClose} style={styles.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row' },
  // The images overlap, otherwise the background would show through between them.
  left: { flex: 1, marginRight: -1 },
  right: { flex: 1, marginLeft: -1 },
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  badge: { overflow: 'hidden', backgroundColor: Colors.qlWhite },
  kiru: { flex: 1 },
  close: { position: 'absolute', right: 8, bottom: 4 },
});
