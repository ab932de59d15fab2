/*
 * Shows the Flex plan cards, the sheet that confirms a change, and a benefit list, all under
 * WithStore. Most cards take their data from the constants here, but SelectedOffer also dispatches
 * the offer and a voucher to the shared store. The two sheet buttons call imported open functions,
 * while a single FlexPlanSheet is mounted beside them.
 */
import { useEffect } from 'react';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { ExpandableFlexOfferCard } from '../../App/Components/Flex/ExpandableFlexOfferCard';
import { FlexOfferCard } from '../../App/Components/Flex/FlexOfferCard';
import { FlexPlanSheet, openFlexStop, openFlexSwitch } from '../../App/Components/Flex/FlexPlanSheet';
import { renderBenefits } from '../../App/Components/Flex/renderBenefits';
import { FlexLandingActions } from '../../App/Store/flexLanding';
import { type FlexOffer, QuoFlexActions } from '../../App/Store/quoFlex';
import { store } from '../../App/Store/store';
import { noop, Part, WithState } from './Part';
import { WithStore } from './WithStore';

/**
 * Each attributeName has two parts joined by a semicolon, as in "Roaming;În vacanță", and a new
 * attribute should keep that form.
 */
const OFFER: FlexOffer = {
  id: 12,
  name: 'Flex 12',
  retailPrice: { amount: 12, currency: 'EUR' },
  productAttributes: [
    { attributeName: 'Internet;Trafic', attributeValue: '100 GB 5G' },
    { attributeName: 'National;Minute și SMS', attributeValue: 'NELIMITAT' },
    { attributeName: 'International;Străinătate', attributeValue: '300 minute' },
    { attributeName: 'Roaming;În vacanță', attributeValue: '15 GB Roaming în UE' },
  ],
};
/**
 * Three entries begin with "Extra", so the part before the semicolon doesn't identify an entry;
 * the whole name does.
 */
const OTHER_BENEFITS = [
  { attributeName: 'International;Apeluri', attributeValue: '60 de minute internationale' },
  { attributeName: 'Date;Trafic', attributeValue: '30 GB internet' },
  { attributeName: 'Extra;Bonus', attributeValue: 'Beneficii în Quorvel Club' },
  { attributeName: 'Extra;Magazin', attributeValue: 'Prioritate la coadă' },
  { attributeName: 'Extra;Filme', attributeValue: 'NETFLIX 3 luni' },
];

/**
 * LEI is declared further down, which works because it is read when Flex renders, after the module
 * has finished loading. renderBenefits is called as a plain function during that render, not
 * mounted as a component.
 */
export const Flex = () => (
  <WithStore>
    <Part
      name="FlexOfferCard"
      states={{
        expandable: (
          <WithState initial={false}>
            {(isOpen, setOpen) => <FlexOfferCard {...OFFER} toggleDetails={isOpen} onPress={() => setOpen(!isOpen)} />}
          </WithState>
        ),
        "the subscriber's plan": <FlexOfferCard {...OFFER} type="secondary" toggleDetails onPress={noop} />,
        'another currency, no details': <FlexOfferCard name="Flex 7" retailPrice={LEI} onPress={noop} />,
      }}
    />
    <Part name="ExpandableFlexOfferCard" states={{ 'with a voucher': <SelectedOffer /> }} />
    <Part
      name="FlexPlanSheet"
      states={{
        'confirms stopping the plan': <ActionButton text="Stop the plan" onPress={openFlexStop} />,
        'confirms changing the plan': <ActionButton text="Change the plan" onPress={openFlexSwitch} />,
      }}
    />
    <FlexPlanSheet />
    <Part name="renderBenefits" states={{ 'with icons': renderBenefits(OTHER_BENEFITS) }} />
  </WithStore>
);

/**
 * The space in front of "lei" belongs to the string, unlike the currency "EUR" in OFFER.
 */
const LEI = { amount: 35, currency: ' lei' };
const VOUCHER = { voucherTitle: 'Voucher de 100 €', voucherContent: '<p>Pentru un <b>telefon nou</b>.</p>' };

function SelectedOffer() {
  // Dispatching in an effect keeps store updates out of rendering. The empty dependency list ties
  // them to mounting, so later renders don't repeat them. The card is therefore drawn once before
  // the offer and voucher arrive.
  useEffect(() => {
    store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', OFFER));
    store.dispatch(
      FlexLandingActions.getQuoFlexLandingSuccess({ flexVoucherIsVisible: true, flexVoucherDetails: VOUCHER }),
    );
  }, []);
  // The title and amount repeat the name and price of OFFER, so a change to the offer has to be
  // made here as well.
  return <ExpandableFlexOfferCard screen="cartScreen" title="Flex 12" amount={12} />;
}
