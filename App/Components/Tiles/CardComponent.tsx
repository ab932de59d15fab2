import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { calcHeight } from '../../Theme/sizes';
import { Dots } from '../Controls/Dots';
import { ProgressBarComponent } from '../Controls/ProgressBarComponent';
import { Touchable } from '../Controls/Touchable';
import { TileError } from '../Notices/TileError';
import { TileHeader } from './TileHeader';
import { TileText } from './TileText';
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
      {subTitle ? <Text style={typography.note}>{subTitle}</Text> : null}
      {showProgressBar && (
        <View testID="CardComponent-ProgressBar" aria-hidden>
          <ProgressBarComponent progress={progress} />
        </View>
      )}
      <Footer {...props} />
    </Touchable>
  );
}

const Header = ({ Icon, title, paginationCount = 0, activeIndex }: CardComponentProps) => (
  <TileHeader icon={Icon} title={title}>
    {paginationCount > 1 && activeIndex !== undefined && <Dots count={paginationCount} active={activeIndex} />}
  </TileHeader>
);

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
          <Text testID="CardComponent-gracePeriod" style={[typography.note, styles.red]}>
            {texts.flexExpired}
          </Text>
        )}
        {renewalDays ? (
          <Text testID="CardComponent-renewalDays" style={typography.note}>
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
      style={[tileStyles.tile, tileStyles.small, styles.spread, itemContainer]}
    >
      <View>
        <Header {...props} />
        {subTitle ? (
          <TileText style={[typography.note, styles.subTitle]} numberOfLines={2}>
            {subTitle}
          </TileText>
        ) : null}
        {isNewTopUp && <TileText style={[typography.note, styles.subTitle]}>{texts.yourCurrentCredit}</TileText>}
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
    <TileText testID="CardComponent-invoiceAmount" most={1} style={amount} numberOfLines={1} adjustsFontSizeToFit>
      {invoiceAmount}
      <TileText most={1} style={currency}>
        {currencyOf(props)}
      </TileText>
    </TileText>
  );
}

/** Its place stays where nothing is due, and with it that of the amount. */
function Due(props: CardComponentProps) {
  const { invoiceText, invoiceDueDate } = props;
  const [cost, label] = extraCost(props);
  return (
    <View>
      {invoiceDueDate ? (
        <TileText testID="CardComponent-invoiceDueDate" style={styles.due}>
          <Text>{invoiceText} </Text>
          <TileText style={[styles.due, styles.date]}>{invoiceDueDate.replace(' ', '\u00a0')}</TileText>
        </TileText>
      ) : null}
      {cost ? (
        <TileText testID="CardComponent-aditionalCostText" style={styles.due}>
          <TileText style={[styles.due, styles.cost]}>{cost}</TileText>
          <Text> {label}</Text>
        </TileText>
      ) : null}
    </View>
  );
}

const { bold } = Fonts.quorvel;
const { caption, figure, note } = typography;

const styles = StyleSheet.create({
  spread: { justifyContent: 'space-between', gap: 6 },
  dimmed: { opacity: 0.8 },
  remaining: figure,
  unit: { fontSize: 20 },
  /** Where both don't fit on a line, the total takes the next one whole. */
  amounts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 7 },
  total: note,
  footer: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 10 },
  footerText: { flexGrow: 1 },
  red: { color: Colors.qlRed },
  seeMore: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  link: { ...note, ...bold, color: Colors.qlRed },
  arrow: { width: 16, height: 16 },
  subTitle: { marginTop: 4 },
  amount: { ...figure, fontSize: 30 },
  currency: { fontSize: 20, lineHeight: figure.lineHeight },
  smallerAmount: { ...figure, fontSize: 25 },
  smallerCurrency: { fontSize: 17, lineHeight: figure.lineHeight },
  smallestAmount: { ...figure, fontSize: 20 },
  smallestCurrency: { fontSize: 14, lineHeight: figure.lineHeight },
  due: caption,
  date: { ...bold, color: Colors.qlMineshaft },
  cost: { ...bold, color: Colors.qlRed },
});
