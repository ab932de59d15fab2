/*
 * Shows the payer's name, the credit, the phone number and the time of the last update, with
 * buttons to top up and to refresh. The user comes from the parent, but the credit and its load
 * time come from the topUp state, so a new balance appears without any new props. Refreshing is
 * left to the parent, while topping up is handled here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { flexCostControlTagging } from '../../Analytics/costControlEvents';
import { topUpTagging } from '../../Analytics/topUpEvents';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CompactText } from '../../Components/Controls/CompactText';
import { RefreshIcon } from '../../Components/Controls/RefreshIcon';
import { Touchable } from '../../Components/Controls/Touchable';
import { getPhoneNumber, type UserWithoutTokens } from '../../Customer/appUser';
import { isQuoFlexUserCheck } from '../../Customer/kinds';
import { toNationalNumber } from '../../Customer/msisdn';
import { getPayerDetails } from '../../Customer/payer';
import { formatEuros } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import { formatLoadTime } from '../../Localisation/dates';
import { topUpService } from '../../Services/topUp';
import { useAppSelector } from '../../Store/hooks';
import { openTopUp } from '../../Store/topUpSheet';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

/**
 * Flex customers have their own analytics events, so the role decides which set reports the click.
 * The report goes out before the sheet opens.
 */
function topUp(user: UserWithoutTokens) {
  const tagging = isQuoFlexUserCheck(user.legacyRole) ? flexCostControlTagging : topUpTagging;
  tagging.onTopUpButtonClick();
  openTopUp(topUpService.renderTopUpModalContent());
}

/**
 * Needs both names, so that half a name never appears. With only a last name, the result is '' and
 * the line stays empty.
 */
function getPayerName(user: UserWithoutTokens) {
  const { firstName, lastName } = getPayerDetails(user);
  return firstName && lastName ? `${firstName} ${lastName}` : '';
}

export function AccountHeader({ user, onRefresh }: { user: UserWithoutTokens; onRefresh: () => void }) {
  // Passes the function itself, so React calls it only for the first render and the time stays
  // fixed afterwards.
  const [openedAt] = useState(Date.now);
  // Until a balance has been loaded, the time at which the header was opened stands in. A load at
  // 09:20 then replaces it.
  const updatedAt = useAppSelector(({ topUp }) => topUp.balanceTime) || openedAt;
  return (
    <View style={styles.header}>
      <CompactText numberOfLines={1} style={typography.subheading}>
        {getPayerName(user)}
      </CompactText>
      <View style={styles.row}>
        <Credit />
        <View>
          <ActionButton text={appStrings.TOP_UP.headerButton} marginTop={0} onPress={() => topUp(user)} />
        </View>
      </View>
      <View style={styles.row}>
        <CompactText style={typography.note}>{toNationalNumber(getPhoneNumber(user))}</CompactText>
        <Touchable onPress={onRefresh} style={styles.refresh}>
          <CompactText style={typography.note}>{texts.updatedAt(formatLoadTime(updatedAt))}</CompactText>
          <RefreshIcon color={Colors.qlMineshaft} />
        </Touchable>
      </View>
    </View>
  );
}

/** Blank until loaded, so that the layout doesn't shift. */
function Credit() {
  // Compared with null below, so that a credit of 0 still appears as an amount.
  const balance = useAppSelector(({ topUp }) => topUp.balance);
  // After a failed refresh, an earlier balance is hidden too, rather than shown as if it were
  // current.
  const hasFailed = useAppSelector(({ topUp }) => topUp.balanceErr);
  // The leading space separates the label from the amount, because both run on in one text.
  const label = ` ${texts.credit}`;
  return (
    <CompactText accessibilityLiveRegion="polite" style={typography.figure}>
      {balance !== null && !hasFailed ? (
        <>
          {formatEuros(balance)}
          <CompactText style={typography.note}>{label}</CompactText>
        </>
      ) : (
        ' '
      )}
    </CompactText>
  );
}

/**
 * The minimum height of the refresh style keeps the tap area large enough around its small text.
 */
const styles = StyleSheet.create({
  header: { paddingHorizontal: Spacing.screen, paddingVertical: 8, backgroundColor: Colors.qlWhite },
  /** Wraps with large fonts. */
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Spacing.tiles,
    rowGap: 4,
  },
  refresh: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
});
