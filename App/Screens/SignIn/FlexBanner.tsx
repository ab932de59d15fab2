import { StyleSheet } from 'react-native';
import { flexLandingTagging } from '../../Analytics/flexEvents';
import { ContentImage } from '../../Components/Controls/ContentImage';
import { Touchable } from '../../Components/Controls/Touchable';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { DEVICE_HEIGHT } from '../../Theme/AppTheme';

export function FlexBanner() {
  const { flexIsVisible, flexLandingBanner } = useAppSelector(({ flexLanding }) => flexLanding.data);
  if (flexIsVisible !== true || !flexLandingBanner || DEVICE_HEIGHT <= 650) return null;
  const open = () => {
    rootNavigationService.navigate('QuoFlexLandingWebView');
    flexLandingTagging.onDiscoverFlexButtonClick();
  };
  return (
    <Touchable accessibilityLabel={appStrings.FLEX.whatsFlex} onPress={open} style={styles.banner}>
      <ContentImage source={flexLandingBanner} style={StyleSheet.absoluteFill} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ banner: { width: '100%', aspectRatio: 1.816425120772947 } });
