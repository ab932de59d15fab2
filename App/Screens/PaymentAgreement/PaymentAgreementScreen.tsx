import { useNavigation } from '@react-navigation/native';
import { type ComponentProps, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QLButton, QLScreen } from 'rn-qlx-foundation';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { Heading } from '../../Components/Controls/Heading';
import { Calender } from '../../Components/Forms/Calender';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { isEBU } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { getRomanianDate } from '../../Localisation/dates';
import { useAppSelector } from '../../Store/hooks';
import { PaymentAgreementActions, PaymentAgreementScreens } from '../../Store/paymentAgreement';
import { useScreenState } from '../../Store/screenState';
import { store } from '../../Store/store';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { PaymentAgreementSheet } from './PaymentAgreementSheet';

const { paymentAgreement: texts } = appStrings;
const { getPaymentAgreement, putPaymentAgreement, resetPaymentAgreement, setActiveOverlay } = PaymentAgreementActions;
const { Confirmation, ConfirmationEmail, Failure, Loading } = PaymentAgreementScreens;

/**
 * Business customers with their own specialist: large companies call them, small ones write to them from this screen.
 */
export const TREATMENT_SEGMENTS = { LSME: 'XXL0', SSME: 'XL10' };

function startPaymentAgreement() {
  const { user } = store.getState().auth;
  const segment = user && isEBU(user) ? user.legacyRole?.qlCustomerTreatmentSegment : undefined;
  store.dispatch(resetPaymentAgreement()); // removes the persisted result of a visit that ended when the app was closed
  if (segment === TREATMENT_SEGMENTS.LSME)
    store.dispatch(setActiveOverlay(Failure, texts.getPayment_agreement_error_code_LSME));
  else if (segment === TREATMENT_SEGMENTS.SSME) store.dispatch(setActiveOverlay(ConfirmationEmail));
  else store.dispatch(getPaymentAgreement());
}

/** Lets the customer postpone the due date of the bill. */
export function PaymentAgreementScreen() {
  const { goBack } = useNavigation();
  const [hasStarted, setStarted] = useState(false);
  useScreenState(resetPaymentAgreement);
  useLayoutEffect(() => {
    startPaymentAgreement();
    setStarted(true);
  }, []);
  return (
    <QLScreen title={texts.title} showBack showClose={false} onBack={goBack}>
      {hasStarted && <Agreement />}
    </QLScreen>
  );
}

type Day = Parameters<NonNullable<ComponentProps<typeof Calender>['onDayPress']>>[0];

function Agreement() {
  const isLoading = useAppSelector(({ paymentAgreement }) => paymentAgreement.getPaymentAgreementLoading);
  const isAgreementAvailable = useAppSelector(({ paymentAgreement }) => paymentAgreement.getPaymentAgreementSuccess);
  const isSending = useAppSelector(({ paymentAgreement }) => paymentAgreement.loading);
  const overlay = useAppSelector(({ paymentAgreement }) => paymentAgreement.activeOverlay);
  const [selectedDate, setSelectedDate] = useState<Day>();
  const [isConfirmationOpen, setConfirmationOpen] = useState(false);
  const [today, setToday] = useState(() => getRomanianDate());
  const isOutdated = () => getRomanianDate() !== today;
  const restart = () => {
    setToday(getRomanianDate());
    setSelectedDate(undefined);
    setConfirmationOpen(false);
    startPaymentAgreement();
  };
  const isChoosing = isLoading || (isAgreementAvailable && overlay === Confirmation);
  useAppForeground(() => isChoosing && isOutdated() && restart(), 0);
  /** Loads the agreement again if the date has changed, because the selected day may be over. */
  const postpone = () => {
    if (isOutdated()) restart();
    else if (selectedDate) store.dispatch(putPaymentAgreement(selectedDate.timestamp));
  };
  /** Only the confirmation of the date is opened by the user. */
  const opensAutomatically = isSending || (overlay !== Confirmation && overlay !== Loading);
  return (
    <>
      <PageScrollView contentContainerStyle={styles.content}>
        {isLoading ? (
          <LoadingPlaceholder />
        ) : (
          isAgreementAvailable && (
            <DateChoice
              selectedDate={selectedDate}
              onDayPress={setSelectedDate}
              onPostpone={() => setConfirmationOpen(true)}
            />
          )
        )}
      </PageScrollView>
      <PaymentAgreementSheet
        showBottomSheet={isConfirmationOpen || opensAutomatically}
        hideBottomSheet={() => setConfirmationOpen(false)}
        postpone={postpone}
      />
    </>
  );
}

interface DateChoiceProps {
  selectedDate?: Day;
  onDayPress: (day: Day) => void;
  onPostpone: () => void;
}

function DateChoice({ selectedDate, onDayPress, onPostpone }: DateChoiceProps) {
  const days = useAppSelector(
    ({ paymentAgreement }) => paymentAgreement.getPaymentAgreementData?.maxAgreementDays ?? 0,
  );
  return (
    <View style={surface}>
      <Heading size="title">{texts.selectDate}</Heading>
      <Text style={[typography.body, styles.limit]}>{`${texts.delayDueDate}${days}${texts.days}`}</Text>
      <Calender
        currentDate={getRomanianDate()}
        maxDate={getRomanianDate(days - 1)}
        selectedDate={selectedDate?.dateString}
        onDayPress={onDayPress}
      />
      <QLButton
        title={texts.postponePayment}
        testID="PostponePaymentButton"
        disabled={!selectedDate}
        disabledTextStyle={styles.resting}
        onPress={onPostpone}
        style={styles.button}
      />
    </View>
  );
}

const LoadingPlaceholder = () => (
  <Placeholder style={[surface, styles.place]}>
    <Shimmer height={24} />
    <Shimmer height={24} />
    <Shimmer height={300} />
    <Shimmer height={24} style={styles.half} />
  </Placeholder>
);

const styles = StyleSheet.create({
  content: { padding: Spacing.screen },
  limit: { marginTop: 8, marginBottom: Spacing.box },
  button: { marginTop: 32 },
  resting: { color: Colors.qlMineshaft },
  place: { gap: 16 },
  half: { width: '50%' },
});
