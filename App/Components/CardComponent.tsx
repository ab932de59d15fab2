import { Image, type ImageSource } from 'expo-image';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { appStrings } from '../Localisation/appStrings';
import { dashboardTexts as texts } from '../Localisation/dashboardTexts';
import type { Usage } from '../Localisation/usage';
import { Colors, Fonts } from '../Theme/AppTheme';
import { Images } from '../Theme/Images';
import { calcHeight } from '../Theme/sizes';
import { ProgressBarComponent } from './ProgressBarComponent';
import { TileError } from './TileError';
import { Touchable } from './Touchable';
import { tileStyles } from './tileStyles';

export interface CardAmount extends Partial<Usage> {
  unlimited?: boolean;
}

export interface CardComponentProps {
  /** "large": what is left of an allowance; "credit": prepaid credit; otherwise an invoice or the shop. */
  cardType?: 'large' | 'credit';
  tileType?: 'cvt' | 'data' | 'vas' | 'credit' | 'factura' | 'eshop';
  title?: string;
  subTitle?: string;
  Icon?: ImageSource | number;
  handleNavigation?: () => void;
  /** Shown in place of everything else. */
  errorMessage?: string;
  onRetry?: () => void;
  containerHeight?: number;
  remainingAmount?: CardAmount;
  totalAmount?: CardAmount;
  hideTotal?: boolean;
  /** In per cent. */
  progress?: number;
  showProgressBar?: boolean;
  showSeeMore?: boolean;
  showGracePeriod?: boolean;
  renewalDays?: number;
  paginationCount?: number;
  activeIndex?: number;
  invoiceAmount?: number | string | null;
  invoiceText?: string;
  invoiceDueDate?: string;
  /** An amount, a comma, and what it is for. */
  aditionalCostText?: string;
  aditionalCostCurrency?: string;
  isNewTopUp?: boolean;
  itemContainer?: StyleProp<ViewStyle>;
  hasItemContainer?: boolean;
}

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
      testID="CardComponent-TouchableWithoutFeedback"
      pressedStyle={styles.dimmed}
      style={[tileStyles.tile, styles.spread, itemContainer]}
    >
      <Header {...props} />
      {remainingAmount && <Remaining {...props} remainingAmount={remainingAmount} />}
      {subTitle ? <Text style={tileStyles.note}>{subTitle}</Text> : null}
      {showProgressBar && (
        <View testID="CardComponent-ProgressBar">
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

const Dots = ({ count, active }: { count: number; active: number }) => (
  <View style={styles.dots} accessibilityLabel={`${active + 1} / ${count}`}>
    {Array.from({ length: count }, (_, position) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
        key={position}
        testID={`CardComponent-${position === active ? 'ActiveCircle' : 'NonActiveCircle'}`}
        style={[styles.dot, position === active && styles.activeDot]}
      />
    ))}
  </View>
);

function Remaining({
  remainingAmount: { amount, type, unlimited },
  ...props
}: CardComponentProps & { remainingAmount: CardAmount }) {
  if (unlimited)
    return (
      <Text testID="CardComponent-RemainingAmount" style={styles.remaining}>
        {appStrings.card.unlimited}
      </Text>
    );
  return (
    <View testID="CardComponent-RemainingAmount" style={styles.amounts}>
      <Text style={styles.remaining}>
        {amount}
        {type ? <Text style={styles.unit}> {type}</Text> : null}
      </Text>
      <Text style={styles.total}>{totalLine(props)}</Text>
    </View>
  );
}

function totalLine({ tileType, hideTotal, totalAmount }: CardComponentProps) {
  if (!totalAmount || (hideTotal && tileType !== 'cvt')) return '';
  const { amount, type } = totalAmount;
  if (type === texts.whatYouWant) return tileType === 'cvt' ? type : `${appStrings.card.ramasdin} ${type}`;
  return `${tileType === 'cvt' ? texts.from : appStrings.card.ramasdin} ${amount} ${type}`;
}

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
  const { cardType, subTitle, isNewTopUp, handleNavigation, itemContainer } = props;
  return (
    <Touchable
      onPress={handleNavigation}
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
      <Due {...props} />
    </Touchable>
  );
}

/** Steps down with the length, so that an amount always stands on one line. */
const amountStyle = (amount: string) => {
  const whole = amount.split('.')[0].replace(/\D/g, '').length;
  if (whole >= 6) return [styles.smallestAmount, styles.smallestCurrency];
  return whole >= 4 ? [styles.smallerAmount, styles.smallerCurrency] : [styles.amount, styles.currency];
};

function Amount({ invoiceAmount, tileType }: CardComponentProps) {
  if (invoiceAmount === undefined || invoiceAmount === null || invoiceAmount === '') return null;
  const [amount, currency] = amountStyle(`${invoiceAmount}`);
  return (
    <Text testID="CardComponent-invoiceAmount" style={amount} numberOfLines={1}>
      {invoiceAmount}
      <Text style={currency}>{tileType === 'factura' ? ' lei' : '€'}</Text>
    </Text>
  );
}

function Due({ invoiceText, invoiceDueDate, aditionalCostText, aditionalCostCurrency }: CardComponentProps): ReactNode {
  if (!invoiceDueDate && !aditionalCostText) return null;
  const [cost, ...label] = aditionalCostText?.split(',') ?? [];
  return (
    <View>
      {invoiceDueDate ? (
        <Text testID="CardComponent-invoiceDueDate" style={styles.due}>
          {invoiceText} <Text style={styles.date}>{invoiceDueDate.replace(' ', '\u00a0')}</Text>
        </Text>
      ) : null}
      {aditionalCostText ? (
        <Text testID="CardComponent-aditionalCostText" style={styles.due}>
          <Text style={styles.cost}>
            {cost}
            {aditionalCostCurrency === 'EUR' ? '€' : aditionalCostCurrency}
          </Text>{' '}
          {label.join(',')}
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
  dots: { flexDirection: 'row', gap: 5 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: Colors.qlSlightGrey },
  activeDot: { backgroundColor: Colors.qlRed },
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
