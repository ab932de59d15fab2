import { useIsFocused } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { ContentWithFooter } from '../../Components/Frame/ContentWithFooter';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { appStrings } from '../../Localisation/appStrings';
import { offerInAdvanceTexts as texts } from '../../Localisation/offerInAdvanceTexts';
import { topUpStatusTexts } from '../../Localisation/paymentStatusTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector, useIsCardPageOpening, useIsPrimeReady, usePhoneNumber } from '../../Store/hooks';
import { OfferInAdvanceActions } from '../../Store/offerInAdvance';
import { store } from '../../Store/store';
import { creditKey } from '../../Store/topUp';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

const checkEligibility = () => store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt());

/** Shows whether the customer can have their offer renewed on credit. */
export const OfferInAdvanceScreen = withPageTracker(function OfferInAdvanceScreen() {
  const isReady = useIsPrimeReady();
  const { isEligible, noCredit, hasFailed, loading, isOrderLoading } = useAppSelector(
    ({ offerInAdvance }) => offerInAdvance,
  );
  // The card page opens automatically if the customer owes credit. This screen shows a spinner until then.
  const isCardPageOpening = useIsCardPageOpening('OfferInAdvance');

  // True if the customer has left the card page without paying.
  const hasDebt = isEligible === null && noCredit === true;

  useEffect(() => {
    if (isReady) checkEligibility();
  }, [isReady]);

  // Check the eligibility again when the customer returns from the card page after repaying the credit.
  const hasRepaid = useIsFocused() && isEligible === null && noCredit === false;
  useEffect(() => {
    if (hasRepaid) checkEligibility();
  }, [hasRepaid]);

  return (
    <View style={styles.screen}>
      <WhiteHeader title={texts.header} onRefresh={checkEligibility} />
      <ScreenContainer
        isLoading={!isReady || loading === true || isCardPageOpening || (isEligible === null && isOrderLoading)}
        background={Colors.qlWhite}
      >
        <ContentWithFooter
          tabIndex={0}
          style={styles.scroll}
          footer={
            <View style={styles.foot}>
              <ActionButton
                text={hasDebt ? texts.giveBack : texts.more}
                marginTop={0}
                disabled={isEligible !== true && !hasDebt}
                onPress={() => rootNavigationService.navigate('OfferInAdvanceDetailsScreen')}
              />
            </View>
          }
        >
          <Image source={require('../../Images/Eshop/offerinadvance.svg')} contentFit="cover" style={styles.image} />
          {isEligible === null && hasFailed ? (
            <Notice
              text={texts.failed}
              action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: checkEligibility }}
            />
          ) : (
            <View style={styles.texts}>
              <Explanation hasDebt={hasDebt} />
            </View>
          )}
        </ContentWithFooter>
      </ScreenContainer>
    </View>
  );
}, 'OfferInAdvanceScreen');

function Explanation({ hasDebt }: { hasDebt: boolean }) {
  const { isEligible, showSecondMessage } = useAppSelector(({ offerInAdvance }) => offerInAdvance);
  const paymentKey = creditKey(usePhoneNumber());
  // Right after a repayment, the back end may not know about it yet.
  if (isEligible === null && !hasDebt) return <PaymentStatusNote paymentKey={paymentKey} texts={topUpStatusTexts} />;
  const refusal = showSecondMessage ? texts.tooFewRenewals : texts.mustRepayFirst;
  return (isEligible ? texts.eligible : refusal).map((parts) => (
    <Text key={parts[0]} style={typography.body}>
      <PartlyBold parts={parts} />
    </Text>
  ));
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  scroll: { flex: 1 },
  image: { width: '100%', height: 220 },
  texts: { gap: Spacing.box, padding: Spacing.page },
  foot: { padding: Spacing.screen },
});
