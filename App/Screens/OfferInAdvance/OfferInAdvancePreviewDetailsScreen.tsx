import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { WebPage } from '../../Components/Web/WebPage';
import { appConfig } from '../../Config/appConfig';
import { offerInAdvanceTexts } from '../../Localisation/offerInAdvanceTexts';
import { Colors } from '../../Theme/AppTheme';

/** A constant: the page would load anew at each drawing. */
const PAGE = {
  uri: `${appConfig.web_site_url}/personal/servicii-si-tarife/cartela-quorvel/oferta-in-avans/index.htm`,
};

/** What the operator's web site says about the service. */
export const OfferInAdvancePreviewDetailsScreen = withPageTracker(function OfferInAdvancePreviewDetailsScreen() {
  return (
    <View style={styles.screen}>
      <ScreenHeader
        navigation={useNavigation()}
        title={offerInAdvanceTexts.pageHeader}
        titleColor={Colors.qlMineshaft}
        headerBgColor={Colors.qlWhite}
      />
      <ScreenContainer>
        <WebPage source={PAGE} indicator="first load" />
      </ScreenContainer>
    </View>
  );
}, 'OfferInAdvancePreviewDetailsScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
