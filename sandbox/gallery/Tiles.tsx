/*
 * Shows the app's tiles, cell viewers and offer lists side by side in fixed states, without a
 * store or requests of its own. Each `Part` receives a map from a state's label to a ready
 * element. `Allowance` and `Half` hold the props that the states of the large and the small card
 * have in common, so a state lists just what differs. Handlers are `noop`, so a press reaches the
 * component but leads nowhere.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Card,
  CardComponent,
  DefaultCellViewer,
  OffersComponent,
  ProgressBarComponent,
} from '../../App/OtherApps/AppComponents';
import { AssociateService } from '../../App/Screens/Dashboard/AssociateService';
import { DiscoveryCard } from '../../App/Screens/Dashboard/Discovery/DiscoveryCard';
import { Colors } from '../../App/Theme/AppTheme';
import { Images } from '../../App/Theme/Images';
import { BodyText, noop, Part } from './Part';

type CardProps = ComponentProps<typeof CardComponent>;

/**
 * The defaults stand before `{...props}`, so a state can replace them. An element that passes just
 * an error, such as "one of three, failed", still has the large type, the progress bar and the
 * "see more" setting.
 */
const Allowance = (props: CardProps) => (
  <CardComponent cardType="large" handleNavigation={noop} showProgressBar showSeeMore {...props} />
);

/**
 * Describes a normal bill unless a state says otherwise. The spread comes last, so an empty string
 * counts as a value: "no bill yet" passes `invoiceDueDate=""` to blank the date, whereas leaving
 * the prop out would keep "05 ian". The "credit" state replaces the type, icon and texts this way
 * and keeps just the handler. The "failed" state keeps all the bill's texts next to its error
 * message.
 */
const Half = (props: CardProps) => (
  <View style={styles.half}>
    <CardComponent
      tileType="factura"
      title="Factura ta"
      subTitle="QRL204417"
      Icon={Images.billTileImage}
      handleNavigation={noop}
      invoiceText="de plătit până la"
      invoiceDueDate="05 ian"
      {...props}
    />
  </View>
);

/**
 * Amounts and progress are separate props and nothing here computes one from the other, so change
 * them together. 42.70 of 60 GB is about 71%, 3 of 8 is 37.5%, passed as 37, and 2,5 of 10 GB is
 * 25%. The unlimited allowance has no total and passes 100. `sectionList` has two forms: a single
 * object for the collapsible offer, and an array of rows for the plain list, where the image may
 * be absent.
 */
export const Tiles = () => (
  <>
    <Part
      name="CardComponent, large"
      states={{
        'one of three allowances': (
          <Allowance
            title="Internet mobil național"
            Icon={Images.dataSharing}
            remainingAmount={{ amount: '42.70', type: 'GB' }}
            totalAmount={{ amount: 60, type: 'GB' }}
            progress={71}
            renewalDays={14}
            paginationCount={3}
            activeIndex={0}
          />
        ),
        'expired Flex plan': (
          <Allowance
            title="Mai ai"
            tileType="cvt"
            Icon={Images.cvt}
            remainingAmount={{ amount: '3.00' }}
            totalAmount={{ amount: '8.00', type: 'ce vrei tu' }}
            progress={37}
            showGracePeriod
            renewalDays={2}
          />
        ),
        unlimited: (
          <Allowance
            title="Minute naționale"
            Icon={Images.icLandlineOrCallMinutes}
            remainingAmount={{ unlimited: true }}
            progress={100}
          />
        ),
        'one of three, failed': (
          <Allowance errorMessage="Informație inaccesibilă" onRetry={noop} paginationCount={3} activeIndex={0} />
        ),
      }}
    />
    <Part
      name="CardComponent, small"
      isInRow
      states={{
        'a bill with roaming': (
          <Half invoiceAmount="142.50" aditionalCostText="4.2,cost suplimentar" aditionalCostCurrency="EUR" />
        ),
        'a large bill': <Half invoiceAmount="1234567.89" />,
        'no bill yet': <Half invoiceAmount="-       " subTitle="Nu a fost emisă" invoiceDueDate="" />,
        credit: (
          <Half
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
        ),
        failed: <Half errorMessage="Informație inaccesibilă" onRetry={noop} />,
      }}
    />
    <Part
      name="DefaultCellViewer"
      states={{
        loading: <DefaultCellViewer loading />,
        loaded: <DefaultCellViewer title="Numere de telefon" onPress={noop} />,
        'a long title': <DefaultCellViewer title="Persoane autorizate să administreze contul" onPress={noop} />,
      }}
    />
    <Part
      name="OffersComponent"
      states={{
        collapsible: (
          <OffersComponent
            headerTitle="Opțiuni"
            headerColor={Colors.qlBlueLagoon}
            collapsible
            collapsibleTitle="Europa Plus"
            collapsibleSubTitle="4€/lună"
            buttonText="Activează opțiunea"
            buttonPress={noop}
            sectionList={{ offerId: 1, localCalls: '100 min', data: '5 GB' }}
          />
        ),
        list: (
          <OffersComponent
            headerTitle="Opțiuni"
            headerColor={Colors.qlBlueLagoon}
            sectionList={[{ image: Images.dataSharing, title: '5 GB' }, { title: '100 de minute' }]}
          />
        ),
        failed: (
          <OffersComponent
            headerTitle="Opțiuni"
            headerColor={Colors.qlBlueLagoon}
            errorMessage="Informație inaccesibilă"
          />
        ),
      }}
    />
    <Part
      name="Card"
      states={{
        'with an allowance': (
          <Card style={styles.card}>
            <BodyText>2,5 GB rămas din 10 GB</BodyText>
            <ProgressBarComponent progress={25} />
          </Card>
        ),
      }}
    />
    <Part
      name="AssociateService, DiscoveryCard"
      isInRow
      states={{
        'for adding a service': (
          <View style={[styles.half, styles.high]}>
            <AssociateService />
          </View>
        ),
        'discovery card': (
          <View style={[styles.half, styles.high]}>
            <DiscoveryCard extraInfo={{ image: 'descopira' }} />
          </View>
        ),
      }}
    />
  </>
);

/**
 * `half` takes 161 - 5 = 156 points of a row, because the negative margin pulls the next tile
 * closer. Two tiles therefore need 312 points, not 322. `high` is added for the two dashboard
 * tiles in the last part, to give both the same height.
 */
const styles = StyleSheet.create({
  half: { width: 161, marginRight: -5 },
  high: { height: 170 },
  card: { margin: 0, gap: 12 },
});
