import { AutoPaymentCard } from 'rn-qlx-billing/Components/AutoPaymentCard';
import { BillCard } from 'rn-qlx-billing/Components/BillCard';
import { Chart } from 'rn-qlx-billing/Components/Chart/Chart';
import { Header } from 'rn-qlx-billing/Components/Header';
import { HeadLine } from 'rn-qlx-billing/Components/HeadLine';
import { Images } from 'rn-qlx-billing/Components/images';
import { NegativeBillQuickAction } from 'rn-qlx-billing/Components/NegativeBillQuickAction';
import { NoBills } from 'rn-qlx-billing/Components/NoBills';
import { QLButton } from 'rn-qlx-foundation';
import { setupContentTranslationObject } from '../../App/Localisation/contentTranslation';
import { coreLocalization } from '../../App/Localisation/coreLocalization';
import { Kept, nothing, Part, Stage } from './Part';
import { ThemedPart } from './ThemedPart';

setupContentTranslationObject({
  ...coreLocalization,
  billing_card_tag_partially_paid: 'Plătit parțial',
  billing_details_partially_paid_remaining: '{0} lei plătiți (au rămas {1} lei)',
});

/** A bill for each amount, by month of issue. */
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

const chart = { minNumberOfBars: 1, maxNumberOfBars: 6, isLastBarExpanded: true, onBarPress: nothing };
const several = bills('2026-12-05', 121.4, 98, 133.75, 142.5, 139.99, 142.5);

const [bill] = bills('2026-12-05', 142.5);
const services = { imageListProp: { services: ['TV', 'DATA', 'HOMEPHONE'] }, withServicesExtraLabel: true };

const autoPayment = {
  title: 'Plată automată',
  description: 'Factura se plătește singură, cu cardul salvat.',
  buttonTitle: 'Schimbă cardul',
};

/** The parts of rn-qlx-billing. */
export const Billing = () => (
  <>
    <ThemedPart
      name="Chart"
      states={{
        'the newest bill open': (
          <Stage height="auto">
            <Chart {...chart} data={several} />
          </Stage>
        ),
        'over a new year, one can’t be had, nothing due, a credit': (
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
            <Chart data={[]} isError onTryAgainPress={nothing} />
          </Stage>
        ),
      }}
    />
    <ThemedPart
      name="BillCard"
      states={{
        paid: <BillCard {...bill} status="settled" onPress={nothing} />,
        'paid in part, with its period and services': (
          <BillCard
            {...bill}
            {...services}
            servicesExtraLabel="Serviciile tale"
            withTimePeriodDisplayed
            status="partiallyPaid"
            paidValue={42.5}
            onPress={nothing}
          />
        ),
        'a large amount, to pay, currency first': <BillCard {...bill} value={12480.75} isCurrencyFirst status="new" />,
        loading: <BillCard {...bill} isLoading />,
      }}
    />
    <Part
      name="AutoPaymentCard"
      states={{
        switched: (
          <Kept initial={false}>
            {(isOn, keep) => (
              <AutoPaymentCard {...autoPayment} isAutoBillActivated={isOn} onToggleActiveStatus={keep} />
            )}
          </Kept>
        ),
      }}
    />
    <Part
      name="HeadLine"
      states={{
        row: <HeadLine title="Serviciile tale" logo={Images.tvDark} />,
        card: <HeadLine isCard title="Costuri" subtitle="Limitează costurile lunare" onPress={nothing} />,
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
        'by a button': (
          <Kept initial={false}>
            {(isVisible, keep) => (
              <>
                <QLButton type="secondary" title="NegativeBillQuickAction" onPress={() => keep(true)} />
                <NegativeBillQuickAction
                  isVisible={isVisible}
                  toggleModal={() => keep(!isVisible)}
                  closeModal={() => keep(false)}
                  QAtitle="billing_negative_bill_quick_action_title"
                  title="billing_negative_bill_quick_action_question_text"
                  description="billing_negative_bill_quick_action_description"
                  buttonTitle="billing_negative_bill_quick_action_button_text"
                />
              </>
            )}
          </Kept>
        ),
      }}
    />
  </>
);
