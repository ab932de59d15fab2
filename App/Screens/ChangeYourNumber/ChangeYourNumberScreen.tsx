import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { formatEuros } from '../../Localisation/amounts';
import { changeYourNumberTexts as texts } from '../../Localisation/changeYourNumberTexts';
import {
  ChangeYourNumberActions,
  formatOfferedNumber,
  numberChangeKey,
  priceOf,
  subtractVoucher,
  type Tier,
} from '../../Store/changeYourNumber';
import {
  useAppSelector,
  useIsCardPageOpening,
  useIsPrimeReady,
  usePaymentStatus,
  usePhoneNumber,
} from '../../Store/hooks';
import { useScreenState } from '../../Store/screenState';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { ChangeNumberSheet, closeAndReset, closeSheet, goToDashboard } from './ChangeNumberSheet';
import { NumberChips } from './NumberChips';
import { TierCards } from './TierCards';
import { VoucherField } from './VoucherField';

function checkEligibility() {
  store.dispatch(ChangeYourNumberActions.checkNumberEligibilityAttempt());
  // No number is selected any more, so there is nothing to confirm.
  if (store.getState().changeYourNumber.cynModalContent === 'default') closeSheet();
}

export const ChangeYourNumberScreen = withPageTracker(function ChangeYourNumberScreen() {
  const { cards, numbers, loading, selectedNumber } = useAppSelector(({ changeYourNumber }) => changeYourNumber);
  const isWifi = useAppSelector(({ app }) => app.isWifi === true);
  const isCardPageOpening = useIsCardPageOpening('ChangeYourNumber');
  const isReady = useIsPrimeReady();
  const paymentKey = numberChangeKey(usePhoneNumber());
  const status = usePaymentStatus(paymentKey);
  const [tier, setTier] = useState<Tier>();
  const selection =
    tier && selectedNumber?.msisdnLocked ? { tier, number: formatOfferedNumber(selectedNumber) } : undefined;

  useEffect(() => {
    if (isReady) checkEligibility();
  }, [isReady]);
  useScreenState(ChangeYourNumberActions.resetChangeYourNumber);

  const refresh = () => {
    checkEligibility();
    closeAndReset();
  };
  const selectTier = (newTier: Tier) => {
    setTier(newTier);
    store.dispatch(ChangeYourNumberActions.getNumbersAttempt(newTier.name.toLowerCase()));
  };
  return (
    <View style={styles.screen}>
      <WhiteHeader title={texts.header} onRefresh={refresh} />
      <ScreenContainer isLoading={!isReady || loading === true || isCardPageOpening} background={Colors.qlWhite}>
        <KeyboardAwareContainer>
          <View style={styles.content}>
            <Text style={typography.body}>{texts.introduction}</Text>
            {!isWifi && <WifiAdvice />}
            <View style={styles.line} />
            {cards && (
              <TierCards tiers={cards} chosen={numbers || loading ? tier?.name : undefined} onChoose={selectTier} />
            )}
            {!cards && loading === false && <ErrorCard message={texts.noKinds} onRetry={refresh} />}
            {numbers && <NumberChips numbers={numbers} />}
            <VoucherField />
            {selection && <Summary {...selection} />}
            <View style={styles.buttons}>
              <PaymentStatusNote paymentKey={paymentKey} texts={texts.lastChange} />
              <ActionButton
                text={texts.change}
                marginTop={0}
                disabled={!selection || status === 'done'}
                loading={status === 'running'}
                onPress={() => store.dispatch(ChangeYourNumberActions.setCynModal(true))}
              />
              <ActionButton text={texts.cancel} type="default" marginTop={0} onPress={goToDashboard} />
            </View>
          </View>
        </KeyboardAwareContainer>
      </ScreenContainer>
      <ChangeNumberSheet price={(tier && priceOf(tier)) ?? 0} />
    </View>
  );
}, 'ChangeYourNumberScreen');

const WifiAdvice = () => (
  <View style={styles.advice}>
    <Image source={Images.icWarningBlack} tintColor={Colors.qlRed} style={styles.icon} />
    <Text style={[typography.note, styles.texts]}>{texts.wifi}</Text>
  </View>
);

function Summary({ tier, number }: { tier: Tier; number: string }) {
  const { appliedVoucher, appliedVoucherAmount } = useAppSelector(({ changeYourNumber }) => changeYourNumber);
  const amountDue = subtractVoucher(priceOf(tier) ?? 0, appliedVoucher && appliedVoucherAmount);
  const cost =
    amountDue === 0
      ? [',', ` ${texts.free}`]
      : appliedVoucher
        ? ['', ` ${formatEuros(amountDue)}`]
        : [' pentru', ` ${formatEuros(amountDue)}`];
  return (
    <Text accessibilityLiveRegion="polite" style={typography.body}>
      <PartlyBold parts={[...texts.summary(tier.name, number), ...cost]} />
    </Text>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, gap: Spacing.box, padding: Spacing.screen },
  line: { height: 1, backgroundColor: Colors.qlBorder },
  advice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    padding: Spacing.tiles,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.qlRed,
  },
  icon: { width: 32, height: 32 },
  texts: { flex: 1, color: Colors.qlMineshaft },
  buttons: { flexGrow: 1, justifyContent: 'flex-end', gap: Spacing.tiles },
});
