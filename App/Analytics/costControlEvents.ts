import { productOf, type TaggedOffer } from './topUpEvents';
import { trackClick } from './trackClick';

const inCostControl = (category: string, label: string, page_name: string, page_section: string, more: object = {}) =>
  trackClick(category, label, { journey_type: 'Cost Control Prepaid', page_name, page_section, ...more });

const TAB = 'Cost control';
const MORE = 'Cost control vezi mai multe';
const EXTRA_OPTIONS = 'Extraoptiuni active';
const DEACTIVATION = 'Dezactivare/Stergere oferta';
const STOP_OPTION = 'Oprire recurenta optiune';
const STOP_OFFER = 'Oprire recurenta oferta';
const STOP_EXTRA_OPTION = 'Oprire recurenta extraoptiune';
const YES_STOP = 'Da, dezactivez recurenta ofertei';

/** What a prepaid customer does with running offers and options. */
export const costControlTagging = {
  onShowMoreClick: () => inCostControl('Tile', 'Vezi mai multe', TAB, TAB),
  onShowLessClick: () => inCostControl('Tile', 'Vezi mai putin', TAB, TAB),
  onExtraoptionClick: (offer: TaggedOffer) =>
    inCostControl('Tile', offer.offerName ?? '', TAB, EXTRA_OPTIONS, productOf(offer)),
  onChangeOfferClick: () => inCostControl('Button', 'Schimba oferta', TAB, MORE),
  onStopRecurrenceOfferClick: () => inCostControl('Button', 'Opreste recurenta oferta', TAB, MORE),
  onStopRecurrenceExtraoptionClick: () => inCostControl('Button', 'Opreste recurenta extraoptiune', TAB, EXTRA_OPTIONS),
  onDeleteOfferClick: () => inCostControl('Button', 'Sterge oferta', 'Roaming', 'Roaming'),
  onConfirmDeactivateClick: () => inCostControl('Button', 'DA', DEACTIVATION, DEACTIVATION),
  onQuitDeactivateClick: () => inCostControl('Button', 'NU', DEACTIVATION, DEACTIVATION),
  onConfirmDeactivateRecurrenceClick: (offer: TaggedOffer) =>
    inCostControl('Button', YES_STOP, STOP_OPTION, STOP_OFFER, productOf(offer)),
  onQuitDeactivateRecurrenceClick: () => inCostControl('Button', 'Nu, renunt', STOP_OPTION, STOP_OFFER),
  onConfirmDeactivateExtraoptionRecurrenceClick: (offer: TaggedOffer) =>
    inCostControl('Button', YES_STOP, STOP_EXTRA_OPTION, STOP_EXTRA_OPTION, productOf(offer)),
  onQuitDeactivateExtraoptionRecurrenceClick: () =>
    inCostControl('Button', 'Nu, renunt', STOP_EXTRA_OPTION, STOP_EXTRA_OPTION),
};

const ACCOUNT = 'Flex-Contul meu';
const inFlex = (category: string, label: string, section = '', more: object = {}, page_name = ACCOUNT) =>
  trackClick(category, label, {
    journey_type: 'Flex-Cost control Flow',
    page_name,
    page_section: section ? `${page_name}:${section}` : page_name,
    ...more,
  });
/** A press on the page of an offer, which is named after it. */
const offerPage = (label: string) => (offer: TaggedOffer) =>
  inFlex('Button', label, '', productOf(offer), `Flex-${offer.offerName}`);

interface TaggedPlan {
  id?: number | string;
  name?: string;
  salePrice?: { amount?: number | string };
}

/** The same for a Flex subscriber. */
export const flexCostControlTagging = {
  onCostControlTabClick: () => inFlex('Button', 'Cost control'),
  onFlexAndExtraoptionsTabClick: () => inFlex('Button', 'Flex & oferte'),
  onHistoryTabClick: () => inFlex('Button', 'Istoric'),
  onServicesTabClick: () => inFlex('Button', 'Servicii'),
  onTopUpButtonClick: () => inFlex('Button', 'Topup', TAB),
  onShowMoreClick: () => inFlex('Button', 'Vezi mai multe', TAB),
  onShowLessClick: () => inFlex('Button', 'Vezi mai putin', TAB),
  onExtraoptionsClick: ({ offerName = '' }: TaggedOffer) => inFlex('Tile', offerName, TAB),
  onPayGracePeriodButtonClick: () => inFlex('Button', 'Plateste acum', TAB),
  onSelectFlexOfferButtonClick: ({ id, name = '', salePrice }: TaggedPlan) =>
    inFlex('Tile', name, 'Flex si oferte', productOf({ offerId: id, offerName: name, offerPrice: salePrice?.amount })),
  onSelectExtraoptionButtonClick: ({ offerName = '' }: TaggedOffer) => inFlex('Tile', offerName, 'Flex si oferte'),
  onChoosePaymentMethodButtonClick: () => inFlex('Button', 'Modalitatea de plata', `${TAB}:Payment`),
  onPaymentButtonClick: () => inFlex('Button', 'Plateste', `${TAB}:Payment`),
  onPaymentErrorButtonClick: () => inFlex('Button', 'Actualizeaza informatiile', `${TAB}:Page Error`),
  onActivateWithCreditButtonClick: offerPage('Activeaza cu credit existent'),
  onActivateWithCardButtonClick: offerPage('Activeaza cu plata prin card'),
  onServicesTilesButtonClick: ({ offerName = '' }: TaggedOffer) => inFlex('Tile', offerName, 'Servicii'),
  onTransferCreditTileClick: () => inFlex('Tile', 'Transfer credit', 'Servicii'),
};
