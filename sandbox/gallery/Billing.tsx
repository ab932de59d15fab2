import { Billing as BillingLanding, MonthlyBilling } from 'rn-qlx-billing';
import { AutoPaymentCard } from 'rn-qlx-billing/Components/AutoPaymentCard';
import { BillCard } from 'rn-qlx-billing/Components/BillCard';
import { ExpansionPanel } from 'rn-qlx-billing/Components/Breakdown/ExpansionPanel';
import { Chart } from 'rn-qlx-billing/Components/Chart/Chart';
import { CurrentBillCard } from 'rn-qlx-billing/Components/CurrentBillCard';
import { Header } from 'rn-qlx-billing/Components/Header';
import { HeadLine } from 'rn-qlx-billing/Components/HeadLine';
import { Images } from 'rn-qlx-billing/Components/images';
import { NegativeBillQuickAction } from 'rn-qlx-billing/Components/NegativeBillQuickAction';
import { NoBills } from 'rn-qlx-billing/Components/NoBills';
import { PaymentInfo } from 'rn-qlx-billing/Components/PaymentInfo';
import { QLButton, setupContentTranslationObject } from 'rn-qlx-foundation';
import { coreLocalization } from '../../App/Localisation/coreLocalization';
import { noop, Part, Stage, WithState } from './Part';
import { ThemedPart } from './ThemedPart';

setupContentTranslationObject(coreLocalization);

/** Creates a bill for each amount, one per month. The last one is issued in `newest`. */
const bills = (newest: string, ...values: (number | null)[]) =>
  values.map((value, i) => {
    const issueDate = new Date(newest);
    issueDate.setMonth(issueDate.getMonth() + 1 - values.length + i);
    const [year, month] = [issueDate.getFullYear(), issueDate.getMonth()];
    return {
      value,
      currency: 'lei',
      issueDate,
      startDate: new Date(year, month, 1),
      endDate: new Date(year, month + 1, 0),
    };
  });

const chart = { minNumberOfBars: 1, maxNumberOfBars: 6, isLastBarExpanded: true, onBarPress: noop };
const sixBills = bills('2026-12-05', 121.4, 98, 133.75, 142.5, 139.99, 142.5);

const [bill] = bills('2026-12-05', 142.5);
const services = { imageListProp: { services: ['TV', 'DATA', 'HOMEPHONE'] }, withServicesExtraLabel: true };

const autoPayment = {
  title: 'Plată automată',
  description: 'Factura se plătește singură, cu cardul salvat.',
  buttonTitle: 'Schimbă cardul',
};

const currentBill = {
  ...bill,
  extraChargesText: 'billing_current_bill_extra_charges',
  chargesList: [
    { title: 'Apeluri internaționale', price: '7.5 lei' },
    { title: 'Filme închiriate', price: '12 lei' },
  ],
  imageListProp: services.imageListProp,
};

const costs = {
  buttonTitleOpen: 'Vezi mai mult',
  buttonTitleClose: 'Vezi mai puțin',
  headlineProps: { title: 'Internet', subtitle: '7100202', logo: Images.routerDark, arrow: null },
  summaryItems: [{ title: 'Abonament', price: '45.00 lei' }],
  calls: [{ title: '0700100113', beforeTitleLabel: 'Apel', subtitle: '12 min.', price: '2.40 lei' }],
  detailsItems: [
    { title: 'Opțiuni', price: '15.00 lei', items: ['Wi-Fi în toată casa', 'Antivirus'] },
    { title: 'Reducere', price: '-5.00 lei' },
  ],
  total: { noVatValue: '48.24 lei', vatValue: '9.16 lei', totalValue: '57.40 lei' },
};

const payment = {
  billStatusLabel: 'billing_client_status',
  paymentMethodLabel: 'billing_payment_method',
  codeLabel: 'billing_client_code',
  codeValue: 'CID-1001',
  billNumberLabel: 'billing_bill_number',
  billNumberValue: 'FCT-7001',
  price: '100.00 lei',
};

const LatePanel = () => (
  <WithState initial="closed">
    {(state, setValue) => (
      <ExpansionPanel
        {...costs}
        {...(state !== 'here' && { calls: [], detailsItems: [] })}
        isShowMoreLoading={state === 'loading'}
        onShowMorePress={() => {
          setValue('loading');
          setTimeout(() => setValue('here'), 1500);
        }}
      />
    )}
  </WithState>
);

/** Components of rn-qlx-billing. */
export const Billing = () => (
  <>
    <ThemedPart
      name="Chart"
      states={{
        'newest bill selected': (
          <Stage height="auto">
            <Chart {...chart} data={sixBills} />
          </Stage>
        ),
        'across two years, with a missing bill, a zero bill and a credit': (
          <Stage height="auto">
            <Chart {...chart} data={bills('2026-05-05', 121.4, null, 133.75, 0, -12.3, 1242.5)} />
          </Stage>
        ),
        'only two bills': (
          <Stage height="auto">
            <Chart {...chart} minNumberOfBars={6} isLastBarExpanded={false} data={bills('2026-02-05', 98, 142.5)} />
          </Stage>
        ),
        loading: (
          <Stage height="auto">
            <Chart data={[]} isLoading />
          </Stage>
        ),
        failed: (
          <Stage height="auto">
            <Chart data={[]} isError onTryAgainPress={noop} />
          </Stage>
        ),
      }}
    />
    <ThemedPart
      name="BillCard"
      states={{
        paid: <BillCard {...bill} status="settled" onPress={noop} />,
        'partly paid, with period and services': (
          <BillCard
            {...bill}
            {...services}
            servicesExtraLabel="Serviciile tale"
            withTimePeriodDisplayed
            status="partiallyPaid"
            paidValue={42.5}
            onPress={noop}
          />
        ),
        'large unpaid amount, currency first': <BillCard {...bill} value={12480.75} isCurrencyFirst status="new" />,
        loading: <BillCard {...bill} isLoading />,
      }}
    />
    <ThemedPart
      name="CurrentBillCard"
      states={{
        unpaid: <CurrentBillCard {...currentBill} onPress={noop} />,
        'a credit': <CurrentBillCard {...bill} value={-12.3} toggleModal={noop} />,
        loading: <CurrentBillCard isLoading />,
        failed: <CurrentBillCard isError onTryAgainPress={noop} />,
      }}
    />
    <ThemedPart
      name="ExpansionPanel"
      states={{
        'with details': <ExpansionPanel {...costs} />,
        'total, details loaded on request': <LatePanel />,
        'closed, only the total': <ExpansionPanel {...costs} showTotalAsSummary />,
        loading: <ExpansionPanel {...costs} isLoading />,
      }}
    />
    <ThemedPart
      name="PaymentInfo"
      states={{
        unpaid: <PaymentInfo {...payment} status="new" />,
        'partly paid': <PaymentInfo {...payment} status="partiallyPaid" paymentMethod="Visa •••• 4821" />,
        paid: <PaymentInfo {...payment} status="settled" />,
        'not due yet, with more buttons': (
          <PaymentInfo
            {...payment}
            status="validated"
            remainingDays={5}
            paymentDatePlaceholder={['11 ianuarie']}
            withSecondaryButton
            secondaryButtonTitle="Schimbă cardul"
            withTertiaryButton
            tertiaryButtonTitle="Amână plata"
          />
        ),
        loading: <PaymentInfo isLoading />,
        failed: <PaymentInfo isError onTryAgainPress={noop} />,
      }}
    />
    <Part
      name="MonthlyBilling"
      states={{
        'partly paid': (
          <Stage height={1000} color="#f4f4f4">
            <MonthlyBilling
              qlScreen={{ title: 'billing_landing_title', showBack: true, showClose: false }}
              header={{ title: 'Decembrie', subTitle: '142.50 lei' }}
              payment={{ ...payment, status: 'partiallyPaid', value: 142.5, paidValue: 42.5, currency: ' lei' }}
              subscriptions={{
                data: [costs, { ...costs, headlineProps: { title: 'TV Digital', logo: Images.tvDark } }],
              }}
              headline={{ isCard: true, title: 'billing_spend_manager', subtitle: 'billing_cap_your_monthly_costs' }}
            />
          </Stage>
        ),
        loading: (
          <Stage height={600} color="#f4f4f4">
            <MonthlyBilling header={{}} payment={{ isLoading: true }} subscriptions={{ isLoading: true }} />
          </Stage>
        ),
      }}
    />
    <Part
      name="Billing"
      states={{
        'with the package’s card for the current bill': (
          <Stage height={900} color="#f4f4f4">
            <BillingLanding
              qlScreen={{ showClose: false }}
              currentBillCard={{ ...currentBill, value: -12.3, paymentInfo: ['11 ianuarie'] }}
              billsCards={{ data: sixBills, isLoading: false }}
              headline={{ isCard: true }}
            />
          </Stage>
        ),
      }}
    />
    <Part
      name="AutoPaymentCard"
      states={{
        switched: (
          <WithState initial={false}>
            {(isOn, setValue) => (
              <AutoPaymentCard {...autoPayment} isAutoBillActivated={isOn} onToggleActiveStatus={setValue} />
            )}
          </WithState>
        ),
      }}
    />
    <Part
      name="HeadLine"
      states={{
        row: <HeadLine title="Serviciile tale" logo={Images.tvDark} />,
        card: <HeadLine isCard title="Costuri" subtitle="Limitează costurile lunare" onPress={noop} />,
        'card, loading': <HeadLine isCard isLoading />,
      }}
    />
    <Part
      name="Header"
      states={{ filled: <Header title="Factura" subTitle="Decembrie" />, loading: <Header isLoading /> }}
    />
    <Part
      name="NoBills"
      states={{ 'no bill yet': <NoBills title="billing_no_bill_title" subtitle="billing_no_bill_subtitle" /> }}
    />
    <Part
      name="NegativeBillQuickAction"
      states={{
        'opened by a button': (
          <WithState initial={false}>
            {(isVisible, setValue) => (
              <>
                <QLButton type="secondary" title="NegativeBillQuickAction" onPress={() => setValue(true)} />
                <NegativeBillQuickAction
                  isVisible={isVisible}
                  toggleModal={() => setValue(!isVisible)}
                  closeModal={() => setValue(false)}
                  QAtitle="billing_negative_bill_quick_action_title"
                  title="billing_negative_bill_quick_action_question_text"
                  description="billing_negative_bill_quick_action_description"
                  buttonTitle="billing_negative_bill_quick_action_button_text"
                />
              </>
            )}
          </WithState>
        ),
      }}
    />
  </>
);
