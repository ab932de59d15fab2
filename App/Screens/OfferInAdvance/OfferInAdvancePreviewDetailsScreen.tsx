import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { WebPage } from '../../Components/Web/WebPage';
import { appConfig } from '../../Config/appConfig';
import { offerInAdvanceTexts } from '../../Localisation/offerInAdvanceTexts';

/** A constant, because a new object on each render would reload the page. */
const PAGE = {
  uri: `${appConfig.web_site_url}/personal/servicii-si-tarife/cartela-quorvel/oferta-in-avans/index.htm`,
};

export const OfferInAdvancePreviewDetailsScreen = withPageTracker(function OfferInAdvancePreviewDetailsScreen() {
  return (
    <View style={styles.screen}>
      <WhiteHeader title={offerInAdvanceTexts.pageHeader} />
      <ScreenContainer>
        <WebPage source={PAGE} indicator="first load" />
      </ScreenContainer>
    </View>
  );
}, 'OfferInAdvancePreviewDetailsScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
