import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { getUserVisitorType, isCable, isNoConsumer, isPaidForByOthers, isPrepaid } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import type { CableBalance, Credit, Invoice } from '../../Store/dashboard';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CardComponent } from './CardComponent';
import { layoutStyles } from './layout';
import { loadDashboard } from './loadDashboard';
import { PaymentPlaceholder } from './Placeholders';
import { getCableInvoiceTileProps, getCreditTileProps, getInvoiceTileProps } from './payment';
import { TileHeader } from './TileHeader';
import { getCreditTarget, getPaymentTarget } from './targets';
import { tileStyles } from './tileStyles';
import type { TilesProps } from './tilesProps';
import type { CardComponentProps } from './tileTexts';

export const PaymentTile = (props: TilesProps) => (
  <View style={layoutStyles.column}>
    <Payment {...props} />
  </View>
);

function Payment({ user, content, openTarget }: TilesProps) {
  const payment = useAppSelector(({ dashboard }) => dashboard.payment);
  const isFirstLoad = useAppSelector(({ dashboard }) => !dashboard.payment && dashboard.paymentLoading);
  const costControl = useAppSelector(({ dashboard }) => dashboard.costControl);
  const { isSeamless, legacyRole: profile = {} } = user;
  if (!content || isFirstLoad) return <PaymentPlaceholder />;

  const isNewTopUpOn = content.topup?.isNewTopUpOn ?? false;
  const openPayment = () => {
    dashboardEvents.onFacturaTileClick(getUserVisitorType(user));
    openTarget(getPaymentTarget(user));
  };
  const openCredit = () => {
    dashboardEvents.onCreditTileClick();
    openTarget(getCreditTarget(user, isNewTopUpOn));
  };

  // `payment` may still belong to a line of another kind.
  const hasInvoice = !isCable(user) && !isPrepaid(user) && !isPaidForByOthers(profile);
  if (!payment || (hasInvoice && (payment as Invoice).invoiceAmount === undefined))
    return (
      <ErrorCard
        isTile
        message={appStrings.dashboard.PaymentCardError}
        retryText={appStrings.COMMON.tryAgain}
        onRetry={loadDashboard}
        onPress={isPrepaid(user) ? () => openTarget(getCreditTarget(user, isNewTopUpOn)) : openPayment}
        testID="dashboard-PaymentCardTouchable"
      />
    );
  if (isCable(user))
    return (
      <InvoiceCard
        {...getCableInvoiceTileProps(payment as CableBalance)}
        handleNavigation={() => openTarget({ route: ['BillingScreen'] })}
      />
    );
  if (isPrepaid(user))
    return (
      <CardComponent
        {...getCreditTileProps(payment as Credit, isNewTopUpOn)}
        cardType="credit"
        tileType="credit"
        Icon={Images.icTopUp}
        isNewTopUp={isNewTopUpOn}
        tapHint={texts.topUp}
        handleNavigation={openCredit}
        itemContainer={layoutStyles.whole}
      />
    );
  if (isSeamless && isNoConsumer(user)) return <LockedInvoice onPress={() => openTarget({ signInFor: '' })} />;
  return (
    <InvoiceCard
      {...getInvoiceTileProps(payment as Invoice, costControl || null, profile)}
      handleNavigation={openPayment}
    />
  );
}

const InvoiceCard = (tile: CardComponentProps) => (
  <CardComponent
    {...tile}
    tileType="factura"
    Icon={Images.billTileImage}
    itemContainer={layoutStyles.whole}
    tapHint={texts.seeDetails}
  />
);

/** Businesses see their invoice only after a password sign-in. */
const LockedInvoice = ({ onPress }: { onPress: () => void }) => (
  <Touchable onPress={onPress} style={[tileStyles.tile, tileStyles.small, layoutStyles.whole, styles.locked]}>
    <TileHeader icon={Images.billTileImage} title={texts.invoice} />
    <Image source={Images.lock} style={styles.lock} />
    <CompactText style={styles.unlock}>{appStrings.COMMON.clickUnlock}</CompactText>
  </Touchable>
);

const styles = StyleSheet.create({
  locked: { justifyContent: 'space-between' },
  lock: { width: 52, height: 52, alignSelf: 'center' },
  unlock: { ...typography.note, ...Fonts.quorvel.bold, textAlign: 'center', color: Colors.qlRed },
});
