import { Image } from 'expo-image';
import { Modal, Pressable, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { Toggle } from 'rn-qlx-foundation';
import { ActionButton } from '../../Components/ActionButton';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, IS_IOS_DEVICE, IS_IPHONE_X } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

const texts = appStrings.PERMISSIONS_ON_BOARDING;

interface Props {
  isModalVisible: boolean;
  /** Every way out of the sheet ends here. */
  closePermissionOverlay: () => void;
  isBackgroundLocationChoiceEnabled?: boolean;
  toggleLocationSwitch?: (isOn: boolean) => void;
}

/** Asks on the first start whether the app may measure the network, and keeps no answer itself. */
export function PermissionsOnboardingOverlay({
  isModalVisible,
  closePermissionOverlay,
  isBackgroundLocationChoiceEnabled = false,
  toggleLocationSwitch,
}: Props) {
  return (
    <Modal visible={isModalVisible} animationType="slide" onRequestClose={closePermissionOverlay}>
      <StatusBar barStyle="light-content" />
      <View style={styles.sheet}>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.band}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={texts.close}
              hitSlop={12}
              onPress={closePermissionOverlay}
              style={({ pressed }) => [styles.close, pressed && styles.pressed]}
            >
              <Image source={Images.icClose} style={styles.icon} />
            </Pressable>
            <Text accessibilityRole="header" style={styles.heading}>
              {texts.headingOne}
            </Text>
            <Text style={styles.subheading}>{texts.headingTwo}</Text>
          </View>
          <Text style={styles.text}>
            {texts.screenDesc1}
            <Text style={styles.bold}>{texts.screenDesc2}</Text>
            {texts.screenDesc3}
          </Text>
          <View style={styles.row}>
            <Image source={Images.icLocation} style={styles.icon} />
            <Text style={styles.rowTitle}>{texts.localizationPermissionTitle}</Text>
            <Toggle
              accessibilityLabel={texts.localizationPermissionTitle}
              selected={isBackgroundLocationChoiceEnabled}
              onChange={toggleLocationSwitch}
            />
          </View>
          <Text style={styles.small}>
            {IS_IOS_DEVICE ? texts.localizationPermissionDescIos : texts.localizationPermissionDescAndroid}
          </Text>
        </ScrollView>
        <View style={styles.foot}>
          <ActionButton
            localized
            screen="PERMISSIONS_ON_BOARDING"
            textKey="continue"
            marginTop={0}
            onPress={closePermissionOverlay}
          />
        </View>
      </View>
    </Modal>
  );
}

const SIDE = 24;

const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: Colors.qlWhite },
  content: { paddingBottom: 16 },
  band: { padding: SIDE, paddingTop: IS_IPHONE_X ? 49 : SIDE, gap: 12, backgroundColor: Colors.qlRed },
  close: { alignSelf: 'flex-end' },
  pressed: { opacity: 0.6 },
  heading: { ...Fonts.quorvel.bold, fontSize: 28, lineHeight: 34, color: Colors.qlWhite },
  subheading: { ...Fonts.quorvel.regular, fontSize: 18, lineHeight: 24, color: Colors.qlWhite },
  text: {
    ...Fonts.quorvel.regular,
    marginTop: SIDE,
    marginHorizontal: SIDE,
    fontSize: 18,
    lineHeight: 26,
    color: Colors.qlMineshaft,
  },
  bold: Fonts.quorvel.bold,
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: SIDE, marginHorizontal: SIDE },
  icon: { width: 28, height: 28 },
  rowTitle: { ...Fonts.quorvel.bold, flex: 1, fontSize: 18, color: Colors.qlMineshaft },
  small: {
    ...Fonts.quorvel.regular,
    marginTop: 12,
    marginHorizontal: SIDE,
    fontSize: 15,
    lineHeight: 22,
    color: Colors.qlSteel,
  },
  foot: { paddingVertical: 16, paddingHorizontal: SIDE },
});
