/*
 * Shows the PUK and serial number of the current SIM card and offers ways to replace it: ordering
 * a card, changing to one already at hand, or visiting a shop. The card data and the form for a
 * new serial read the simReplacement state themselves, so the screen passes them no props. Both
 * derive the same payment key from the card's IMSI and look up the last change under it. Loading
 * and changing are started by dispatching actions, while a scanned barcode arrives as a route
 * parameter.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormInput } from '../../Components/Forms/FormInput';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import type { FieldError } from '../../Localisation/fieldErrors';
import { simReplacementTexts as texts } from '../../Localisation/simReplacementTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { type RouteParams, useRouteParams } from '../../Navigation/routeParams';
import { useAppSelector, usePaymentStatus } from '../../Store/hooks';
import { SETTLEMENT_MS } from '../../Store/paymentLog';
import { useScreenState } from '../../Store/screenState';
import { SimOnlyActions } from '../../Store/simOnly';
import { SimReplacementActions, simReplacementKey } from '../../Store/simReplacement';
import { store } from '../../Store/store';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { SERIAL_LENGTH, validateSerial } from './serial';

/**
 * Taken off the service as a plain function, so it must work without its object as "this".
 */
const { navigate } = rootNavigationService;

/**
 * React Native's bundler resolves a required asset to a numeric id, which is why the image props
 * below are typed as numbers.
 */
const CART = require('../../Images/Eshop/SimReplacement/cos-icon.svg');
const CARDS = require('../../Images/Eshop/SimReplacement/cartele-icon.svg');
const BAR_CODE = require('../../Images/Eshop/SimReplacement/cod-bare-icon.svg');
const SHOP = require('../../Images/Eshop/SimReplacement/magazin-icon.svg');

/** Callers start loading the card's data before they open this screen. */
export const SimReplacementScreen = withPageTracker(function SimReplacementScreen() {
  useScreenState(SimReplacementActions.resetSimReplacement);
  // Combines two waits: the one for the card's data, and the opening state of the SIM-only flow
  // that the order button dispatches into.
  const isLoading = useAppSelector(({ simReplacement, simOnly }) => simReplacement.loading || simOnly.isOpening);
  return (
    <>
      <WhiteHeader title={texts.title} />
      <ScreenContainer isLoading={isLoading}>
        <KeyboardAwareContainer>
          <View style={styles.page}>
            <Section title={texts.data}>
              <CardData />
            </Section>
            <Section title={texts.ways}>
              <ReplacementOption
                image={CART}
                text={texts.orderCard}
                button={texts.order}
                onPress={() => store.dispatch(SimOnlyActions.simOnlyEntryPoint())}
              />
            </Section>
            <Section title={texts.options}>
              <NewCardForm />
            </Section>
            <Section title={texts.ways}>
              <ReplacementOption
                image={SHOP}
                text={texts.buyInShop}
                button={texts.shops}
                onPress={() => navigate('ShopsMapScreen')}
              />
            </Section>
          </View>
        </KeyboardAwareContainer>
      </ScreenContainer>
    </>
  );
}, 'SimReplacementScreen');

/**
 * The header role lets users of screen readers recognise the title as a heading.
 */
const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <View>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    <View style={styles.box}>{children}</View>
  </View>
);

const OptionHeading = ({ image, text }: { image: number; text: string }) => (
  <View style={styles.heading}>
    <Image source={image} style={styles.image} />
    <Text style={styles.headingText}>{text}</Text>
  </View>
);

/**
 * Returns a fragment, so that the heading and the button become direct children of the Section's
 * box and get its gap.
 */
const ReplacementOption = ({
  image,
  text,
  button,
  onPress,
}: {
  image: number;
  text: string;
  button: string;
  onPress: () => void;
}) => (
  <>
    <OptionHeading image={image} text={text} />
    <ActionButton type="secondary" height={40} marginTop={0} text={button} onPress={onPress} />
  </>
);

const Divider = () => <View style={styles.divider} />;

/**
 * Shows either an error with a retry or the two rows. One known value is enough for the rows.
 * While a request is running, the rows stay in place with blank values, so a retry replaces the
 * error card at once.
 */
function CardData() {
  const card = useAppSelector(({ simReplacement }) => simReplacement.simInfo);
  const isLoading = useAppSelector(({ simReplacement }) => simReplacement.loading);
  // Any status found here suppresses the error card, not only that of a running change. After an
  // unanswered change the user therefore sees the note and blank rows instead of a retry.
  const lastChangeStatus = usePaymentStatus(usePaymentKey(), SETTLEMENT_MS);
  // Not an error after a recent change: the data stays hidden until it is certain which card it belongs to.
  const isMissing = card?.puk1 === undefined && card?.srn === undefined && !lastChangeStatus;
  if (isMissing && !isLoading)
    return (
      <ErrorCard
        isFrameless
        message={ALERT_ERRORS.alert_all_data_not_loaded}
        onRetry={() => store.dispatch(SimReplacementActions.getSimInfoAttempt())}
      />
    );
  // The defaults cover both a missing card and a partly known one: with only srn '8940', the PUK
  // row is blank and the serial row shows 8940.
  const { puk1 = '', srn = '' } = card ?? {};
  return (
    <>
      <LastChangeNote />
      <DataRow name={texts.puk} value={puk1} />
      <Divider />
      <DataRow name={texts.serial} value={srn} />
    </>
  );
}

/**
 * The IMSI ties a change to one card, so another card doesn't take over its status. Until the card
 * is loaded, the key is built from undefined.
 */
const usePaymentKey = () => useAppSelector(({ simReplacement }) => simReplacementKey(simReplacement.simInfo?.imsi));

/**
 * Appears twice, above the card's data and above the change button. Both use the same key and so
 * report the same change.
 */
const LastChangeNote = () => <PaymentStatusNote paymentKey={usePaymentKey()} texts={texts.lastChange} />;

/**
 * The value is selectable, so that the user can copy a long number instead of retyping it.
 */
const DataRow = ({ name, value }: { name: string; value: number | string }) => (
  <View style={styles.value}>
    <Text style={typography.body}>{name}</Text>
    <Text selectable style={styles.valueText}>
      {value}
    </Text>
  </View>
);

/** For users who already have a new card. They scan or type its serial number. */
function NewCardForm() {
  // Set when the user comes back with a scanned code, and otherwise undefined.
  const { barcode } = useRouteParams<'SimReplacementScreen'>();
  // Typed with this one route, because setParams below only needs to know its parameters.
  const navigation = useNavigation<NavigationProp<Pick<RouteParams, 'SimReplacementScreen'>>>();
  const [serial, setSerial] = useState('');
  const [error, setError] = useState<FieldError | null>(null);
  // Only a running change blocks the button. After an unanswered one, the user can try again.
  const isChanging = usePaymentStatus(usePaymentKey()) === 'running';
  // Validates on every edit. While the user types, for example at '8940', the error is
  // 'simSerial.field.invalidInput' until the 19th character is entered. Clearing the field gives
  // 'simSerial.field.empty'.
  const changeSerial = (newSerial: string) => {
    setSerial(newSerial);
    setError(validateSerial(newSerial));
  };
  // Moves a scanned code into the field. Clearing the parameter runs the effect once more, and it
  // then stops at the first check.
  useEffect(() => {
    if (!barcode) return;
    setSerial(barcode);
    // Removes an error left over from typing. The length of a scanned code is checked only in
    // confirm.
    setError(null);
    navigation.setParams({ barcode: undefined }); // so that the same card can be scanned again
  }, [barcode, navigation]);
  // Validates again, because an untouched field and a scanned code haven't gone through
  // changeSerial.
  const confirm = () => {
    const newError = validateSerial(serial);
    setError(newError);
    // Tests newError rather than error, because the state set above changes only with the next
    // render.
    if (!newError) store.dispatch(SimReplacementActions.getSimSerialInfoAttempt(serial));
  };
  return (
    <>
      <OptionHeading image={CARDS} text={texts.change} />
      <Divider />
      <View style={styles.heading}>
        <Image source={BAR_CODE} style={styles.image} />
        <Text style={[typography.body, styles.hint]}>{texts.scanHint}</Text>
      </View>
      <ActionButton type="secondary" marginTop={0} text={texts.scan} onPress={() => navigate('ScanBarCodeScreen')} />
      <Divider />
      {texts.notes.map((note) => (
        <Text key={note} style={typography.body}>
          {note}
        </Text>
      ))}
      <View>
        <FormInput
          label={texts.serial}
          value={serial}
          error={error}
          onChangeText={changeSerial}
          maxLength={SERIAL_LENGTH}
          keyboardType="numeric"
          marginTop={0}
        />
      </View>
      <Divider />
      <LastChangeNote />
      <ActionButton type="secondary" marginTop={0} text={texts.changeSerial} disabled={isChanging} onPress={confirm} />
    </>
  );
}

/**
 * In the value style, a number that doesn't fit beside its name wraps onto the next line, and
 * maxWidth keeps it inside the box.
 */
const styles = StyleSheet.create({
  page: { padding: Spacing.screen, gap: Spacing.page },
  title: { ...typography.subheading, color: Colors.qlSteel, marginBottom: 8 },
  box: { ...surface, gap: Spacing.box },
  divider: { height: 1, backgroundColor: Colors.qlBorder },
  heading: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  image: { width: 48, height: 48 },
  headingText: { ...typography.subheading, flex: 1 },
  hint: { flex: 1 },
  value: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.tiles },
  valueText: { ...typography.body, color: Colors.qlSteel, maxWidth: '100%' },
});
