import { use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { CompactText } from '../../Components/Controls/CompactText';
import { ContentImage } from '../../Components/Controls/ContentImage';
import type { ItemNavigation } from '../../Customer/dashboardContent';
import { insteadOf } from '../../Localisation/amounts';
import { discoveryTexts as texts } from '../../Localisation/discoveryTexts';
import { useAppSelector } from '../../Store/hooks';
import { PegaPlatformActions } from '../../Store/pegaPlatform';
import type { ServicePlan } from '../../Store/productDetails';
import { store } from '../../Store/store';
import { parseAmount } from '../../Store/tools/schema';
import { Colors, Fonts, Spacing } from '../../Theme/AppTheme';
import { getContentImageSource } from './getContentImageSource';
import { tileStyles } from './tileStyles';

interface Props {
  extraInfo: { image?: string; navigation?: ItemNavigation };
  onEmpty?: () => void;
}

/**
 * Loads once per line, as soon as digital sales has a session. Waits while another screen covers the dashboard or an order
 * is being sent, because the request sets the journey in the back end, and would replace that of a purchase in progress.
 */
function useRecommendedPlan() {
  const offers = useAppSelector(({ pegaPlatform }) => pegaPlatform.pegaOffers);
  const shouldLoad = useAppSelector(
    (state) => state.session.accessToken !== null && !state.pegaPlatform.isAsked && !state.cart.isOrdering,
  );
  const isCovered = use(IsCoveredContext);
  useEffect(() => {
    if (shouldLoad && !isCovered) store.dispatch(PegaPlatformActions.preGetPegaOffersAttempt());
  }, [shouldLoad, isCovered]);
  return offers?.[0];
}

/** The recommended plan with its price, or only an image if there is none. */
export function DashboardPegaCard({ extraInfo: { image, navigation = {} }, onEmpty }: Props) {
  const offer = useRecommendedPlan();
  const fallBack = navigation.fallBackCardImage;
  const shownImage = (offer ? image : fallBack) ?? fallBack ?? image; // the content may contain only one of the two
  return (
    <View
      style={[tileStyles.tile, styles.card]}
      accessibilityRole={offer ? undefined : 'image'}
      accessibilityLabel={offer ? '' : texts.plans} // if it became undefined, Android would keep the label
    >
      <ContentImage
        key={shownImage}
        source={getContentImageSource(shownImage)}
        onError={onEmpty}
        style={styles.image}
      />
      {offer && <Offer offer={offer} text={navigation.cardText} />}
    </View>
  );
}

/** Limited, because the square card doesn't grow with its text. */
const MAX_FONT_SCALE = 1.2;

function Offer({ offer: { name, retailPrice, salePrice }, text }: { offer: ServicePlan; text?: string }) {
  const retail = retailPrice?.amount;
  const sale = salePrice?.amount ?? retail;
  const isReduced = retail !== undefined && parseAmount(retail) !== parseAmount(sale);
  const perMonth = ` ${texts.perMonth}`;
  const originalPrice = `${retail} EUR`;
  return (
    <View style={styles.texts}>
      <CompactText maxFontScale={MAX_FONT_SCALE} style={styles.name}>
        {name}
      </CompactText>
      {text && (
        <CompactText maxFontScale={MAX_FONT_SCALE} style={styles.text}>
          {text}
        </CompactText>
      )}
      {sale !== undefined && (
        <CompactText maxFontScale={MAX_FONT_SCALE} style={[styles.price, isReduced && styles.reduced]}>
          {sale}
          {!isReduced && perMonth}
          {isReduced && (
            <CompactText maxFontScale={MAX_FONT_SCALE} style={styles.perMonth}>
              {perMonth}
            </CompactText>
          )}
        </CompactText>
      )}
      {isReduced && (
        <CompactText
          maxFontScale={MAX_FONT_SCALE}
          accessibilityLabel={insteadOf(originalPrice)}
          style={styles.previous}
        >
          {originalPrice}
        </CompactText>
      )}
    </View>
  );
}

const white = { color: Colors.qlWhite, textAlign: 'center' } as const;
const styles = StyleSheet.create({
  card: { flex: 1, padding: 0, borderRadius: 10, overflow: 'hidden' },
  image: StyleSheet.absoluteFill,
  texts: { position: 'absolute', left: Spacing.screen, right: Spacing.screen, bottom: 20 },
  name: { ...Fonts.quorvel.regular, ...white, fontSize: 22, lineHeight: 28 },
  text: { ...Fonts.quorvel.regular, ...white, fontSize: 18, lineHeight: 24 },
  price: { ...Fonts.quorvel.bold, ...white, fontSize: 36, lineHeight: 44 },
  reduced: { fontSize: 46, lineHeight: 54 },
  perMonth: { fontSize: 18, lineHeight: 24 },
  previous: { ...Fonts.quorvel.regular, ...white, fontSize: 18, lineHeight: 24, textDecorationLine: 'line-through' },
});
