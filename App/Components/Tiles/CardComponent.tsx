import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { calcHeight } from '../../Theme/sizes';
import { Dots } from '../Controls/Dots';
import { ProgressBarComponent } from '../Controls/ProgressBarComponent';
import { Touchable } from '../Controls/Touchable';
import { TileError } from '../Notices/TileError';
import { tileStyles } from './tileStyles';
import { type CardAmount, type CardComponentProps, currencyOf, extraCost, spokenTile, totalText } from './tileTexts';

/** A tile of the account: it draws what it is given and tells of a press. */
export function CardComponent(props: CardComponentProps) {
  const { cardType, errorMessage, containerHeight = calcHeight(25), onRetry } = props;
  if (errorMessage)
    return <TileError message={errorMessage} retryText="Try again" onRetry={onRetry} minHeight={containerHeight} />;
  return cardType === 'large' ? <LargeTile {...props} /> : <SmallTile {...props} />;
}

function LargeTile(props: CardComponentProps) {
  const { remainingAmount, subTitle, showProgressBar, progress = 0, itemContainer } = props;
  return (
    <Touchable
      onPress={props.handleNavigation}
      accessibilityLabel={spokenTile(props)}
      testID="CardComponent-TouchableWithoutFeedback"
      pressedStyle={styles.dimmed}
      style={[tileStyles.tile, styles.spread, itemContainer]}
    >
      <Header {...props} />
      {remainingAmount && <Remaining {...remainingAmount} total={totalText(props)} />}
      {subTitle ? <Text style={tileStyles.note}>{subTitle}</Text> : null}
      {showProgressBar && (
        <View testID="CardComponent-ProgressBar" aria-hidden>
          <ProgressBarComponent progress={progress} />
        </View>
      )}
      <Footer {...props} />
    </Touchable>
  );
}

function Header({ Icon, title, paginationCount = 0, activeIndex }: CardComponentProps) {
  return (
    <View style={tileStyles.header}>
      {Icon !== undefined && <Image source={Icon} style={tileStyles.icon} />}
      <Text style={tileStyles.title} numberOfLines={2}>
        {title}
      </Text>
      {paginationCount > 1 && activeIndex !== undefined && <Dots count={paginationCount} active={activeIndex} />}
    </View>
  );
}

const Remaining = ({ amount, type, unlimited, total }: CardAmount & { total: string }) => (
  <View testID="CardComponent-RemainingAmount" style={styles.amounts}>
    <Text style={styles.remaining}>
      {unlimited ? appStrings.card.unlimited : amount}
      {type && !unlimited ? <Text style={styles.unit}> {type}</Text> : null}
    </Text>
    {total ? <Text style={styles.total}>{total}</Text> : null}
  </View>
);

function Footer({ renewalDays, showSeeMore, showGracePeriod }: CardComponentProps) {
  if (!renewalDays && !showSeeMore && !showGracePeriod) return null;
  return (
    <View style={styles.footer}>
      <View style={styles.footerText}>
        {showGracePeriod && (
          <Text testID="CardComponent-gracePeriod" style={[tileStyles.note, styles.red]}>
            {texts.flexExpired}
          </Text>
        )}
        {renewalDays ? (
          <Text testID="CardComponent-renewalDays" style={tileStyles.note}>
            {texts.renewsIn(renewalDays)}
          </Text>
        ) : null}
      </View>
      {showSeeMore && (
        <View testID="CardComponent-seeMore" style={styles.seeMore}>
          <Text style={styles.link}>{texts.seeDetails}</Text>
          <Image source={Images.icChevronRightRed} style={styles.arrow} />
        </View>
      )}
    </View>
  );
}

function SmallTile(props: CardComponentProps) {
  const { cardType, tileType, subTitle, isNewTopUp, handleNavigation, itemContainer } = props;
  return (
    <Touchable
      onPress={handleNavigation}
      accessibilityLabel={spokenTile(props)}
      testID={cardType === 'credit' ? 'CardComponent-TouchableWithoutFeedback' : 'CardComponent-factura'}
      style={[tileStyles.tile, styles.spread, styles.small, itemContainer]}
    >
      <View>
        <Header {...props} />
        {subTitle ? (
          <Text style={[tileStyles.note, styles.subTitle]} numberOfLines={2}>
            {subTitle}
          </Text>
        ) : null}
        {isNewTopUp && <Text style={[tileStyles.note, styles.subTitle]}>{texts.yourCurrentCredit}</Text>}
      </View>
      <Amount {...props} />
      {tileType !== 'eshop' && <Due {...props} />}
    </Touchable>
  );
}

/** Steps down with the length, so that an amount always stands on one line. */
const amountStyle = (amount: string) => {
  const whole = amount.split('.')[0].replace(/\D/g, '').length;
  if (whole >= 6) return [styles.smallestAmount, styles.smallestCurrency];
  return whole >= 4 ? [styles.smallerAmount, styles.smallerCurrency] : [styles.amount, styles.currency];
};

function Amount(props: CardComponentProps) {
  const { invoiceAmount } = props;
  if (invoiceAmount === undefined || invoiceAmount === null || invoiceAmount === '') return null;
  const [amount, currency] = amountStyle(`${invoiceAmount}`);
  return (
    <Text testID="CardComponent-invoiceAmount" style={amount} numberOfLines={1} adjustsFontSizeToFit>
      {invoiceAmount}
      <Text style={currency}>{currencyOf(props)}</Text>
    </Text>
  );
}

/** Its place stays where nothing is due, and with it that of the amount. */
function Due(props: CardComponentProps) {
  const { invoiceText, invoiceDueDate } = props;
  const [cost, label] = extraCost(props);
  return (
    <View>
      {invoiceDueDate ? (
        <Text testID="CardComponent-invoiceDueDate" style={styles.due}>
          {invoiceText} <Text style={styles.date}>{invoiceDueDate.replace(' ', '\u00a0')}</Text>
        </Text>
      ) : null}
      {cost ? (
        <Text testID="CardComponent-aditionalCostText" style={styles.due}>
          <Text style={styles.cost}>{cost}</Text> {label}
        </Text>
      ) : null}
    </View>
  );
}

const { bold, regular } = Fonts.quorvel;
const dark = { color: Colors.qlMineshaft };

const styles = StyleSheet.create({
  spread: { justifyContent: 'space-between', gap: 6 },
  dimmed: { opacity: 0.8 },
  remaining: { ...bold, ...dark, fontSize: 34, lineHeight: 40 },
  unit: { fontSize: 20 },
  /** Where both don't fit on a line, the total takes the next one whole. */
  amounts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 7 },
  total: { ...regular, fontSize: 15, lineHeight: 20, color: Colors.qlSteel },
  footer: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  footerText: { flex: 1 },
  red: { color: Colors.qlRed },
  seeMore: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  link: { ...bold, fontSize: 14, lineHeight: 18, color: Colors.qlRed },
  arrow: { width: 16, height: 16 },
  subTitle: { marginTop: 4 },
  amount: { ...bold, ...dark, fontSize: 30, lineHeight: 36 },
  currency: { fontSize: 20 },
  smallerAmount: { ...bold, ...dark, fontSize: 25, lineHeight: 36 },
  smallerCurrency: { fontSize: 17 },
  smallestAmount: { ...bold, ...dark, fontSize: 20, lineHeight: 36 },
  smallestCurrency: { fontSize: 14 },
  small: { padding: 12 },
  due: { ...regular, fontSize: 13, lineHeight: 17, color: Colors.qlSteel },
  date: { ...bold, ...dark },
  cost: { ...bold, color: Colors.qlRed },
});
