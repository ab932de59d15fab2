import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { Dots } from '../../Components/Controls/Dots';
import { ProgressBarComponent } from '../../Components/Controls/ProgressBarComponent';
import { Touchable } from '../../Components/Controls/Touchable';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { Colors, Fonts, growingItem, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { calcHeight, calcWidth } from '../../Theme/sizes';
import { TileHeader } from './TileHeader';
import { tileStyles } from './tileStyles';
import {
  type CardAmount,
  type CardComponentProps,
  currencyOf,
  getExtraCost,
  getTileAccessibilityLabel,
  totalText,
} from './tileTexts';

/** Dashboard tile for an allowance, prepaid credit, an invoice or the shop. */
export function CardComponent(props: CardComponentProps) {
  const { cardType, errorMessage, containerHeight = calcHeight(25), onRetry } = props;
  if (errorMessage)
    return (
      <View style={styles.whole}>
        <ErrorCard isTile message={errorMessage} retryText="Try again" onRetry={onRetry} minHeight={containerHeight} />
        <View style={styles.corner}>
          <PageDots {...props} />
        </View>
      </View>
    );
  return cardType === 'large' ? <LargeTile {...props} /> : <SmallTile {...props} />;
}

function LargeTile(props: CardComponentProps) {
  const { remainingAmount, subTitle, showProgressBar, progress = 0, itemContainer } = props;
  return (
    <Touchable
      onPress={props.handleNavigation}
      accessibilityLabel={getTileAccessibilityLabel(props)}
      testID="CardComponent-TouchableWithoutFeedback"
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

const PageDots = ({ paginationCount = 0, activeIndex }: CardComponentProps) =>
  paginationCount > 1 && activeIndex !== undefined && <Dots count={paginationCount} activeIndex={activeIndex} />;

const Header = ({ Icon, title, ...pages }: CardComponentProps) => (
  <TileHeader icon={Icon} title={title}>
    <PageDots {...pages} />
  </TileHeader>
);

function Remaining({ amount, type, unlimited, total }: CardAmount & { total: string }) {
  const unit = type && !unlimited ? ` ${type}` : '';
  return (
    <View testID="CardComponent-RemainingAmount" style={styles.amounts}>
      <CompactText maxFontScale={2} style={styles.remaining}>
        {unlimited ? appStrings.card.unlimited : amount}
        {unit ? (
          <CompactText maxFontScale={2} style={styles.unit}>
            {unit}
          </CompactText>
        ) : null}
      </CompactText>
      {total ? <Text style={styles.total}>{total}</Text> : null}
    </View>
  );
}

function Footer({ renewalDays, showSeeMore, showGracePeriod }: CardComponentProps) {
  if (!renewalDays && !showSeeMore && !showGracePeriod) return null;
  return (
    <View style={styles.footer}>
      <View style={styles.footerText}>
        {showGracePeriod ? (
          <Text testID="CardComponent-gracePeriod" style={[typography.note, styles.red]}>
            {texts.flexExpired}
          </Text>
        ) : renewalDays ? (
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
      accessibilityLabel={getTileAccessibilityLabel(props)}
      testID={cardType === 'credit' ? 'CardComponent-TouchableWithoutFeedback' : 'CardComponent-factura'}
      style={[tileStyles.tile, tileStyles.small, styles.spread, itemContainer]}
    >
      <View>
        <Header {...props} />
        {subTitle ? (
          <CompactText
            maxFontScale={1.2} // otherwise, long invoice numbers don't fit on a line
            style={[typography.note, styles.subTitle]}
            numberOfLines={2}
          >
            {subTitle}
          </CompactText>
        ) : null}
        {isNewTopUp && <CompactText style={[typography.note, styles.subTitle]}>{texts.yourCurrentCredit}</CompactText>}
      </View>
      <Amount {...props} />
      {tileType !== 'eshop' && <DueDateAndCost {...props} />}
    </Touchable>
  );
}

/** Text width of a half-width tile in points. Used until the text has been measured. */
const DEFAULT_TEXT_WIDTH = calcWidth(50) - Spacing.screen - 2.5 * Spacing.tiles;

/** Shrinks long amounts so that they fit on one line. */
function getAmountFontSize(amount: string, textWidth: number) {
  const [digitCount, otherCount] = [amount.replace(/\D/g, '').length, amount.replace(/\d/g, '').length];
  const widthInEms = digitCount * 0.6 + otherCount * 0.3 + 0.95; // 0.95 for the currency
  return Math.min(30, Math.floor(textWidth / widthInEms));
}

function Amount(props: CardComponentProps) {
  const { invoiceAmount } = props;
  const [textWidth, setTextWidth] = useState(DEFAULT_TEXT_WIDTH);
  if (invoiceAmount === undefined || invoiceAmount === null || invoiceAmount === '') return null;
  const fontSize = getAmountFontSize(`${invoiceAmount}`, textWidth);
  return (
    <CompactText
      testID="CardComponent-invoiceAmount"
      onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)}
      maxFontScale={1}
      style={[styles.amount, { fontSize }]}
      numberOfLines={1}
      adjustsFontSizeToFit
    >
      {invoiceAmount}
      <CompactText maxFontScale={1} style={[styles.amount, { fontSize: fontSize * 0.67 }]}>
        {currencyOf(props)}
      </CompactText>
    </CompactText>
  );
}

/** Rendered even when empty, so that the amount above keeps its position. */
function DueDateAndCost(props: CardComponentProps) {
  const { invoiceText, invoiceDueDate } = props;
  const [cost, label] = getExtraCost(props);
  return (
    <View>
      {invoiceDueDate ? (
        <CompactText testID="CardComponent-invoiceDueDate" style={styles.due}>
          <Text>{invoiceText} </Text>
          <CompactText style={[styles.due, styles.date]}>{invoiceDueDate.replace(' ', '\u00a0')}</CompactText>
        </CompactText>
      ) : null}
      {cost ? (
        <CompactText testID="CardComponent-aditionalCostText" style={styles.due}>
          <CompactText style={[styles.due, styles.cost]}>{cost}</CompactText>
          <Text> {label}</Text>
        </CompactText>
      ) : null}
    </View>
  );
}

const { bold } = Fonts.quorvel;
const { caption, figure, note } = typography;

const styles = StyleSheet.create({
  whole: { flexGrow: 1 },
  corner: {
    position: 'absolute',
    top: Spacing.box + 8,
    right: Spacing.box,
    elevation: surface.elevation, // otherwise, Android draws the tile on top
  },
  spread: { justifyContent: 'space-between', gap: 6 },
  remaining: figure,
  unit: { fontSize: 20 },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 7 },
  total: note,
  footer: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 10 },
  footerText: growingItem,
  red: { color: Colors.qlRed },
  seeMore: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  link: { ...note, ...bold, color: Colors.qlRed },
  arrow: { width: 16, height: 16 },
  subTitle: { marginTop: 4 },
  amount: { ...figure, lineHeight: 36 },
  due: caption,
  date: { ...bold, color: Colors.qlMineshaft },
  cost: { ...bold, color: Colors.qlRed },
});
