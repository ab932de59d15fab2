import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { QLScreen } from 'rn-qlx-foundation';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { withPageTracker } from '../../Analytics/pageTracker';
import { appStrings } from '../../Localisation/appStrings';
import { useRouteParams } from '../../Navigation/routeParams';
import { getSystemProperty } from '../../Store/app';
import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { BillDetailsHeader } from './BillDetailsHeader';
import { BillSubscriptionList } from './BillSubscriptionList';
import { DownloadBill } from './DownloadBill';

/** Enabled unless the operator turns it off. */
function selectIsDownloadEnabled({ dashboard }: RootState) {
  const setting = getSystemProperty(dashboard.config?.systemProperties, 'billing_orb_enable_pdf_download');
  return setting === undefined || setting === 'true';
}

export const ORBBillDetailsScreen = withPageTracker(function ORBBillDetailsScreen() {
  const { goBack } = useNavigation();
  const { billInfo = {} } = useRouteParams<'ORBBillDetailsScreen'>();
  const customerId = useAppSelector(({ auth }) => auth.user?.legacyRole?.qlCid);
  const subscribers = useAppSelector(({ auth }) => auth.subscribers);
  const isDownloadEnabled = useAppSelector(selectIsDownloadEnabled);
  return (
    <QLScreen title={appStrings.billing.title} showBack showClose={false} onBack={goBack} headerStyle={styles.header}>
      <PageScrollView contentContainerStyle={styles.content}>
        <BillDetailsHeader bill={billInfo} customerId={customerId} />
        <BillSubscriptionList title={appStrings.billing.billDetails} subscribers={subscribers} />
        {isDownloadEnabled && billInfo.id && <DownloadBill bill={billInfo} customerId={customerId} />}
      </PageScrollView>
    </QLScreen>
  );
}, 'ORBBillDetailsScreen');

const styles = StyleSheet.create({
  header: { borderBottomColor: Colors.qlWhite },
  content: { paddingBottom: Spacing.page },
});
