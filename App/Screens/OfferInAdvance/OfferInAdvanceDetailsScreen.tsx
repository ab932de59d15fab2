import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { Toggle } from 'rn-qlx-foundation/Components/Toggle';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CompactText } from '../../Components/Controls/CompactText';
import { Heading } from '../../Components/Controls/Heading';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { useIsSettled } from '../../Components/Frame/useIsSettled';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { Notice } from '../../Components/Notices/Notice';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { formatEuros } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { offerInAdvanceTexts as texts } from '../../Localisation/offerInAdvanceTexts';
import { topUpStatusTexts } from '../../Localisation/paymentStatusTexts';
import { useAppSelector, useIsCardPageOpening, usePaymentStatus, usePhoneNumber } from '../../Store/hooks';
import { OfferInAdvanceActions } from '../../Store/offerInAdvance';
import { PaymentActions } from '../../Store/payment';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { parseAmount } from '../../Store/tools/schema';
import { creditKey } from '../../Store/topUp';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

export const OfferInAdvanceDetailsScreen = withPageTracker(function OfferInAdvanceDetailsScreen() {
  return (
    <View style={styles.screen}>
      <WhiteHeader title={texts.header} />
      <ScreenContainer>
        <PageScrollView tabIndex={0} contentContainerStyle={styles.content}>
          <View style={[surface, styles.card]}>
            <Heading>{texts.details}</Heading>
            <View style={styles.line} />
            <AdvanceCredit />
          </View>
          <ServiceSwitch />
        </PageScrollView>
      </ScreenContainer>
    </View>
  );
}, 'OfferInAdvanceDetailsScreen');

const formatAmount = (amount: number | string) =>
  parseAmount(amount) === undefined ? costControlTexts.unknown : formatEuros(amount);

const selectIsCreditLoading = ({ offerInAdvance: { noCredit, loading, isOrderLoading } }: RootState) =>
  noCredit === null && (loading === true || isOrderLoading);

function AdvanceCredit() {
  const { noCredit, isOrderLoading, hasFailed, ...creditDetails } = useAppSelector(
    ({ offerInAdvance }) => offerInAdvance,
  );
  const isLoading = useAppSelector(selectIsCreditLoading);
  const isCardPageOpening = useIsCardPageOpening('OfferInAdvance');
  const paymentKey = creditKey(usePhoneNumber());
  const isRunning = usePaymentStatus(paymentKey) === 'running';
  if (isLoading) {
    return (
      <Placeholder style={styles.rows}>
        <Shimmer height={22} />
        <Shimmer height={22} />
        <Shimmer height={22} />
      </Placeholder>
    );
  }
  if (noCredit === null) return hasFailed && <Failed />;
  if (!noCredit) {
    return (
      <View style={styles.row}>
        <Image source={Images.icSuccess} tintColor={Colors.qlForest} style={styles.icon} />
        <Text style={[typography.body, styles.grown]}>{texts.nothingOwed}</Text>
      </View>
    );
  }
  const repayCredit = () => store.dispatch(PaymentActions.rechargeCreditAttempt(creditDetails.debt, 'OfferInAdvance'));
  return (
    <>
      <View style={styles.rows}>
        <DetailRow name={texts.credit} value={formatAmount(creditDetails.credit)} />
        <DetailRow name={texts.creditDate} value={creditDetails.creditDate} />
        <DetailRow name={texts.debt} value={formatAmount(creditDetails.debt)} />
        <DetailRow name={texts.lastRefundDate} value={creditDetails.lastRefundDate} />
      </View>
      <PaymentStatusNote paymentKey={paymentKey} texts={topUpStatusTexts} />
      <ActionButton
        text={texts.giveBack}
        marginTop={0}
        disabled={!parseAmount(creditDetails.debt)}
        loading={isOrderLoading || isCardPageOpening || isRunning}
        onPress={repayCredit}
      />
    </>
  );
}

const checkEligibility = () => void store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt());

const Failed = () => (
  <Notice text={texts.detailsFailed} action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: checkEligibility }} />
);

const DetailRow = ({ name, value }: { name: string; value: string }) => (
  <View style={styles.fact}>
    <Text style={[typography.body, styles.name]}>{name}</Text>
    <Text style={[typography.subheading, styles.value]}>{value}</Text>
  </View>
);

/** Shows the state from the back end. The confirmation opens once the user's change has been applied. */
function ServiceSwitch() {
  const { creditSwitch, isSwitching, loading, hasFailed } = useAppSelector(({ offerInAdvance }) => offerInAdvance);
  const isCreditSettled = useIsSettled(useAppSelector(selectIsCreditLoading));
  const [requestedState, setRequestedState] = useState<boolean>();
  const isRefused =
    !isSwitching && requestedState !== undefined && creditSwitch !== null && requestedState !== creditSwitch;
  useEffect(() => {
    if (isRefused) setRequestedState(undefined);
  }, [isRefused]);

  const change = (isOn: boolean) => {
    const { enableEiaAttempt, disableEiaAttempt } = OfferInAdvanceActions;
    store.dispatch(isOn ? enableEiaAttempt() : disableEiaAttempt());
    setRequestedState(isOn);
  };
  if (creditSwitch === null || !isCreditSettled)
    return hasFailed ? (
      <ErrorCard message={texts.switchFailed} onRetry={checkEligibility} />
    ) : (
      <Placeholder>
        <Shimmer height={76} />
      </Placeholder>
    );
  return (
    <View style={[surface, styles.row]}>
      <Image source={Images.icOfferinadv} style={styles.icon} />
      <View style={styles.grown}>
        <CompactText style={typography.subheading}>{texts.service}</CompactText>
        <Text style={typography.note}>{creditSwitch ? texts.switchOff : texts.switchOn}</Text>
      </View>
      <Toggle
        selected={creditSwitch}
        disabled={isSwitching || loading === true}
        onChange={change}
        accessibilityLabel={texts.service}
      />
      <Confirmation
        isOn={creditSwitch}
        isVisible={requestedState === creditSwitch}
        onClose={() => setRequestedState(undefined)}
      />
    </View>
  );
}

const Confirmation = (props: { isOn: boolean; isVisible: boolean; onClose: () => void }) => (
  <BottomSheetModal
    isModalVisible={props.isVisible}
    onClose={props.onClose}
    type="secondary"
    minHeight="90%"
    hasExactMinHeight
    hasOwnScroll
    applyContentPaddingHorizontal={false}
  >
    <Notice
      kind="success"
      image={
        props.isOn ? undefined : (
          <Image source={require('../../Images/Eshop/offermoney.svg')} contentFit="contain" style={styles.money} />
        )
      }
      title={texts.hello}
      text={(props.isOn ? texts.switchedOn : texts.switchedOff).join('\n\n')}
      secondAction={{ text: texts.back, onPress: props.onClose }}
    />
  </BottomSheetModal>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, gap: Spacing.tiles, padding: Spacing.screen },
  card: { gap: Spacing.box },
  line: { height: 1, backgroundColor: Colors.qlBorder },
  rows: { gap: Spacing.tiles },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  fact: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.tiles },
  name: { flexShrink: 1, color: Colors.qlSteel },
  value: { flexShrink: 0 },
  grown: { flex: 1 },
  icon: { width: 32, height: 32 },
  money: { width: 160, height: 130 },
});
