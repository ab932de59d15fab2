/*
 * Shows a sheet with a heading, an explanation, a toggle for background location and a continue
 * button. It keeps no state of its own: the caller passes in the visibility and the position of
 * the toggle, and hears of changes through two callbacks. The close icon, the continue button and
 * the layer's own close request all run the same callback. How the sheet was closed therefore says
 * nothing about the user's choice; only the position of the toggle does.
 */
import { Image } from 'expo-image';
import { use } from 'react';
import { ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Toggle } from 'rn-qlx-foundation';
import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IconButton } from '../../Components/Controls/IconButton';
import { useStatusBarHeight } from '../../Components/Frame/useStatusBarHeight';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, IS_IOS_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/**
 * Read once when the module loads, so the strings must be available by then.
 */
const texts = appStrings.PERMISSIONS_ON_BOARDING;

/**
 * The two optional props belong together: toggleLocationSwitch reports the new position, and the
 * caller passes it back as isBackgroundLocationChoiceEnabled.
 */
interface Props {
  /**
   * WelcomeScreen sets this only once the splash is gone, so that the sheet doesn't open while the
   * splash still shows.
   */
  isModalVisible: boolean;
  /** Called when the user continues or closes the sheet. */
  closePermissionOverlay: () => void;
  /**
   * Off if omitted, so that background location needs a deliberate choice.
   */
  isBackgroundLocationChoiceEnabled?: boolean;
  /**
   * Only reports the position. WelcomeScreen remembers it and requests the permission when the
   * sheet closes.
   */
  toggleLocationSwitch?: (isOn: boolean) => void;
}

/**
 * Asks on the first start whether the app may measure the network in the background. The caller requests the
 * permission.
 */
export function PermissionsOnboardingOverlay({
  isModalVisible,
  closePermissionOverlay,
  isBackgroundLocationChoiceEnabled = false,
  toggleLocationSwitch,
}: Props) {
  // Reads the context directly, because the library's hook useSafeAreaInsets throws without a
  // provider. Here the insets may be null, and the sheet then simply gets no bottom padding.
  const insets = use(SafeAreaInsetsContext);
  // Applied to the coloured band and not to the sheet, so that the colour reaches up behind the
  // status bar.
  const paddingTop = useStatusBarHeight();
  return (
    <Layer isVisible={isModalVisible} onRequestClose={closePermissionOverlay}>
      <StatusBar barStyle="light-content" />
      <View style={[styles.sheet, { paddingBottom: insets?.bottom }]}>
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <View style={[styles.band, { paddingTop }]}>
            <IconButton label={texts.close} onPress={closePermissionOverlay} style={styles.close}>
              <Image source={Images.icClose} style={styles.icon} />
            </IconButton>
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
    </Layer>
  );
}

/**
 * The foot lies outside the scroll view, so the continue button stays in view however long the
 * text gets with large fonts. In the row, the title's flex takes up the free width and pushes the
 * toggle to the edge.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: Colors.qlWhite },
  content: { paddingBottom: 16 },
  band: { paddingHorizontal: Spacing.page, paddingBottom: Spacing.page, gap: 8, backgroundColor: Colors.qlRed },
  close: { alignSelf: 'flex-end', marginRight: -8 }, // aligns the icon with the text
  heading: { ...typography.title, color: Colors.qlWhite },
  subheading: { ...typography.body, color: Colors.qlWhite },
  text: { ...typography.body, marginTop: Spacing.page, marginHorizontal: Spacing.page },
  bold: Fonts.quorvel.bold,
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: Spacing.page, marginHorizontal: Spacing.page },
  icon: { width: 28, height: 28 },
  rowTitle: { ...typography.subheading, flex: 1 },
  small: { ...typography.note, marginTop: 12, marginHorizontal: Spacing.page },
  foot: {
    paddingVertical: 16,
    paddingHorizontal: Spacing.page,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.qlSlightGrey,
  },
});
