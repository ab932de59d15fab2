import { memo } from 'react';
import { StatusBar, type StatusBarStyle, StyleSheet, View } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { StandaloneRoute } from '../../Navigation/routeParams';
import { Colors, Fonts, IS_IPHONE_X } from '../../Theme/AppTheme';
import { BackButton, CloseButton } from '../Controls/BackAndCloseButtons';
import { CompactText } from '../Controls/CompactText';
import { IconButton } from '../Controls/IconButton';
import { RefreshIcon } from '../Controls/RefreshIcon';
import { AlertBanner } from './AlertBanner';
import { HeaderLogo } from './HeaderLogo';
import { useRegistrationLocaleTexts } from './useRegistrationLocaleTexts';
import { useStatusBarHeight } from './useStatusBarHeight';

export interface ScreenHeaderProps {
  /** Needed for the back and close buttons, and for the alert banner. */
  navigation?: { goBack: () => void };
  /** Renders only the space of the status bar and the alert banner. */
  isHidden?: boolean;
  isStatusBarHidden?: boolean;
  isLogoVisible?: boolean;
  isBackVisible?: boolean;
  isBackVisibleWhite?: boolean;
  isCloseVisible?: boolean;
  hasBorder?: boolean;
  title?: string;
  titleColor?: string;
  closeButtonColor?: string;
  headerBgColor?: string;
  statusBarStyle?: StatusBarStyle;
  /** Shows a refresh button. */
  onRefresh?: () => void;
  /** Shows the title of the registration instead, in the language selected there. */
  prepaidTitle?: boolean;
  /** Route that the back and close buttons open, instead of returning to the previous screen. */
  backButtonScreen?: StandaloneRoute;
  onCloseButtonClick?: (isClosed: boolean) => void;
}

export const ScreenHeader = memo(function ScreenHeader({
  isHidden = false,
  headerBgColor = Colors.qrlDashboardGray,
  statusBarStyle = 'dark-content',
  ...props
}: ScreenHeaderProps) {
  const statusBarHeight = useStatusBarHeight();
  const { navigation, isStatusBarHidden = false, hasBorder = true } = props;
  const background = { backgroundColor: headerBgColor };
  const hiddenHeight = IS_IPHONE_X ? 100 : 70;

  return (
    <View style={[styles.header, background]}>
      <AlertBanner
        navigation={navigation}
        minHeight={isHidden ? hiddenHeight : '100%'}
        statusBarHeight={statusBarHeight}
      />
      {isHidden ? (
        !isStatusBarHidden && <View style={{ height: statusBarHeight }} />
      ) : (
        <View style={[styles.bar, { paddingTop: statusBarHeight }, hasBorder && styles.border]}>
          <Bar {...props} />
        </View>
      )}
      <StatusBar backgroundColor={headerBgColor} barStyle={statusBarStyle} hidden={isHidden && isStatusBarHidden} />
    </View>
  );
});

function Bar({
  navigation,
  isLogoVisible = false,
  isBackVisible = true,
  isBackVisibleWhite = false,
  isCloseVisible = false,
  title = '',
  titleColor = Colors.qlPrimaryGrey,
  closeButtonColor = Colors.qlMineshaft,
  onRefresh,
  prepaidTitle = false,
  backButtonScreen,
  onCloseButtonClick,
}: ScreenHeaderProps) {
  const labels = useAccessibilityLabels();
  const registrationTexts = useRegistrationLocaleTexts();
  const heading = prepaidTitle ? registrationTexts.prepaid_screen_header_title : title;
  const leave = () => (backButtonScreen ? rootNavigationService.navigate(backButtonScreen) : navigation?.goBack());
  const close = () => {
    leave();
    onCloseButtonClick?.(true);
  };

  return (
    <>
      <View style={styles.left}>
        {isLogoVisible && <HeaderLogo style={styles.logo} />}
        {isBackVisible && (
          <BackButton size={30} color={isBackVisibleWhite ? Colors.qlWhite : Colors.qlMineshaft} onPress={leave} />
        )}
      </View>
      <CompactText accessibilityRole="header" aria-hidden={!heading} style={[styles.title, { color: titleColor }]}>
        {heading}
      </CompactText>
      <View style={styles.right}>
        {isCloseVisible && <CloseButton size={30} color={closeButtonColor} onPress={close} />}
        {onRefresh && (
          <IconButton label={labels.refresh} onPress={onRefresh}>
            <RefreshIcon color={Colors.qlMineshaft} />
          </IconButton>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { zIndex: 1 }, // the alert banner may overlap the screen's content
  bar: { flexDirection: 'row', alignItems: 'center', paddingBottom: 6 },
  border: { borderBottomWidth: 1, borderBottomColor: Colors.qlIron },
  left: { flex: 1, alignItems: 'flex-start', paddingLeft: 4 },
  logo: { margin: 6 },
  title: { flex: 3, textAlign: 'center', fontSize: 20, ...Fonts.quorvel.regular },
  right: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', paddingRight: 4 },
});
