import { StyleSheet, View } from 'react-native';
import { TileError } from '../../App/Components/Notices/TileError';
import { AssociateService } from '../../App/Components/Tiles/AssociateService';
import { CardComponent } from '../../App/Components/Tiles/CardComponent';
import { DiscoveryCard } from '../../App/Components/Tiles/DiscoveryCard';
import { Images } from '../../App/Theme/Images';

const press = () => {};
const allowance = {
  cardType: 'large' as const,
  handleNavigation: press,
  showProgressBar: true,
  showSeeMore: true,
};
const invoice = {
  tileType: 'factura' as const,
  title: 'Factura ta',
  subTitle: 'QRL204417',
  Icon: Images.billTileImage,
  handleNavigation: press,
  invoiceText: 'de plătit până la',
  invoiceDueDate: '05 ian',
  itemContainer: { flex: 1 },
};

/** The dashboard's tiles. */
export const Tiles = () => (
  <View style={styles.column}>
    <CardComponent
      {...allowance}
      title="Internet mobil național"
      Icon={Images.dataSharing}
      remainingAmount={{ amount: '42.70', type: 'GB' }}
      totalAmount={{ amount: 60, type: 'GB' }}
      progress={71}
      renewalDays={14}
      paginationCount={3}
      activeIndex={0}
    />
    <CardComponent
      {...allowance}
      title="Mai ai"
      tileType="cvt"
      Icon={Images.cvt}
      remainingAmount={{ amount: '3.00' }}
      totalAmount={{ amount: '8.00', type: 'ce vrei tu' }}
      progress={37}
      showGracePeriod
      renewalDays={2}
    />
    <CardComponent
      {...allowance}
      title="Minute naționale"
      Icon={Images.icLandlineOrCallMinutes}
      remainingAmount={{ unlimited: true }}
      progress={100}
    />
    <View style={styles.row}>
      <CardComponent
        {...invoice}
        invoiceAmount="142.50"
        aditionalCostText="4.2,cost suplimentar"
        aditionalCostCurrency="EUR"
      />
      <CardComponent {...invoice} invoiceAmount="12480.75" />
    </View>
    <View style={styles.row}>
      <CardComponent
        {...invoice}
        cardType="credit"
        tileType="credit"
        Icon={Images.icTopUp}
        title="Reîncarcă"
        subTitle=""
        isNewTopUp
        invoiceAmount="7.35"
        invoiceText="Expiră la"
        invoiceDueDate="22/01/2027"
      />
      <CardComponent {...invoice} invoiceAmount="-       " subTitle="Nu a fost emisă" invoiceDueDate="" />
    </View>
    <View style={[styles.row, styles.cards]}>
      <AssociateService />
      <DiscoveryCard extraInfo={{ image: 'descopira' }} />
    </View>
    <TileError message="Informație inaccesibilă" retryText="încearcă din nou" onRetry={press} onPress={press} />
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 12 },
  row: { flexDirection: 'row', gap: 10 },
  cards: { height: 170 },
});
