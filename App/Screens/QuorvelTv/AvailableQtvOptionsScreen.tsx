import { useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { BoldText } from '../../Components/Controls/BoldText';
import { Heading } from '../../Components/Controls/Heading';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { formatEuros } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { quorvelTvTexts, tvOptionTexts as texts } from '../../Localisation/quorvelTvTexts';
import { useAppSelector } from '../../Store/hooks';
import { type QtvOffer, QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { OptionSheet } from './OptionSheet';
import { closeSheet, openSheet } from './sheet';

const load = () => void store.dispatch(QuorvelTvActions.getAvailableOffersAttempt());

export const AvailableQtvOptionsScreen = withPageTracker(function AvailableQtvOptionsScreen() {
  const isLoading = useAppSelector(({ quorvelTv }) => quorvelTv.loading);
  const [offer, setOffer] = useState<QtvOffer>();
  useLayoutEffect(() => {
    load();
    return () => {
      closeSheet();
      store.dispatch(QuorvelTvActions.resetAvailableOffers());
    };
  }, []);
  const openOffer = (selectedOffer: QtvOffer) => {
    setOffer(selectedOffer);
    openSheet('activateOffer');
  };
  return (
    <View style={styles.screen}>
      <WhiteHeader title={texts.title} />
      <ScreenContainer isLoading={isLoading}>
        <Options onChoose={openOffer} />
      </ScreenContainer>
      <OptionSheet offer={offer} />
    </View>
  );
}, 'AvailableQtvOptionsScreen');

function Options({ onChoose }: { onChoose: (offer: QtvOffer) => void }) {
  const offers = useAppSelector(({ quorvelTv }) => quorvelTv.availableOffers);
  const isLoading = useAppSelector(({ quorvelTv }) => quorvelTv.loading);
  if (!offers?.length) {
    if (isLoading) return null;
    return offers ? (
      <Notice kind="nothing" text={quorvelTvTexts.noIdentity} />
    ) : (
      <Notice
        text={ALERT_ERRORS.alert_all_data_not_loaded}
        action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: load }}
      />
    );
  }
  return (
    <PageScrollView contentContainerStyle={styles.list}>
      {offers.map((offer) => (
        <View key={offer.offerName} style={[surface, styles.card]}>
          <View style={styles.head}>
            <Heading size="subheading">{offer.offerName}</Heading>
            <Text style={typography.body}>
              <BoldText>{formatEuros(offer.offerPrice)}</BoldText>
              {texts.perMonth}
            </Text>
          </View>
          {offer.offerShortDescription && (
            <Text style={[typography.body, styles.band]}>{offer.offerShortDescription}</Text>
          )}
          <View style={styles.foot}>
            <ActionButton text={texts.activate} onPress={() => onChoose(offer)} marginTop={0} />
          </View>
        </View>
      ))}
    </PageScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  list: { gap: Spacing.screen, padding: Spacing.screen, paddingBottom: Spacing.page },
  card: { padding: 0, overflow: 'hidden' },
  head: { gap: 2, padding: Spacing.box },
  band: { paddingVertical: 12, paddingHorizontal: Spacing.box, backgroundColor: Colors.qlConcrete },
  foot: { padding: Spacing.box },
});
