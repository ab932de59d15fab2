import { productOf, type TaggedOffer } from './topUpEvents';
import { trackClick } from './trackClick';

const trackCostControlClick = (
  category: string,
  label: string,
  page_name: string,
  page_section: string,
  extraVariables: object = {},
) => trackClick(category, label, { journey_type: 'Cost Control Prepaid', page_name, page_section, ...extraVariables });

const TAB = 'Cost control';
const MORE = 'Cost control vezi mai multe';
const EXTRA_OPTIONS = 'Extraoptiuni active';
const DEACTIVATION = 'Dezactivare/Stergere oferta';
const STOP_OPTION = 'Oprire recurenta optiune';
const STOP_OFFER = 'Oprire recurenta oferta';
const STOP_EXTRA_OPTION = 'Oprire recurenta extraoptiune';
const YES_STOP = 'Da, dezactivez recurenta ofertei';

export const costControlTagging = {
  onShowMoreClick: () => trackCostControlClick('Tile', 'Vezi mai multe', TAB, TAB),
  onShowLessClick: () => trackCostControlClick('Tile', 'Vezi mai putin', TAB, TAB),
  onExtraoptionClick: (offer: TaggedOffer) =>
    trackCostControlClick('Tile', offer.offerName ?? '', TAB, EXTRA_OPTIONS, productOf(offer)),
  onChangeOfferClick: () => trackCostControlClick('Button', 'Schimba oferta', TAB, MORE),
  onStopRecurrenceOfferClick: () => trackCostControlClick('Button', 'Opreste recurenta oferta', TAB, MORE),
  onStopRecurrenceExtraoptionClick: () =>
    trackCostControlClick('Button', 'Opreste recurenta extraoptiune', TAB, EXTRA_OPTIONS),
  onDeleteOfferClick: () => trackCostControlClick('Button', 'Sterge oferta', 'Roaming', 'Roaming'),
  onConfirmDeactivateClick: () => trackCostControlClick('Button', 'DA', DEACTIVATION, DEACTIVATION),
  onQuitDeactivateClick: () => trackCostControlClick('Button', 'NU', DEACTIVATION, DEACTIVATION),
  onConfirmDeactivateRecurrenceClick: (offer: TaggedOffer) =>
    trackCostControlClick('Button', YES_STOP, STOP_OPTION, STOP_OFFER, productOf(offer)),
  onQuitDeactivateRecurrenceClick: () => trackCostControlClick('Button', 'Nu, renunt', STOP_OPTION, STOP_OFFER),
  onConfirmDeactivateExtraoptionRecurrenceClick: (offer: TaggedOffer) =>
    trackCostControlClick('Button', YES_STOP, STOP_EXTRA_OPTION, STOP_EXTRA_OPTION, productOf(offer)),
  onQuitDeactivateExtraoptionRecurrenceClick: () =>
    trackCostControlClick('Button', 'Nu, renunt', STOP_EXTRA_OPTION, STOP_EXTRA_OPTION),
};

const ACCOUNT = 'Flex-Contul meu';
const trackFlexAccountClick = (
  category: string,
  label: string,
  section = '',
  extraVariables: object = {},
  page_name = ACCOUNT,
) =>
  trackClick(category, label, {
    journey_type: 'Flex-Cost control Flow',
    page_name,
    page_section: section ? `${page_name}:${section}` : page_name,
    ...extraVariables,
  });
const createOfferClickTracker = (label: string) => (offer: TaggedOffer) =>
  trackFlexAccountClick('Button', label, '', productOf(offer), `Flex-${offer.offerName}`);

interface TaggedPlan {
  id?: number | string;
  name?: string;
  salePrice?: { amount?: number | string };
}

export const flexCostControlTagging = {
  onCostControlTabClick: () => trackFlexAccountClick('Button', 'Cost control'),
  onFlexAndExtraoptionsTabClick: () => trackFlexAccountClick('Button', 'Flex & oferte'),
  onHistoryTabClick: () => trackFlexAccountClick('Button', 'Istoric'),
  onServicesTabClick: () => trackFlexAccountClick('Button', 'Servicii'),
  onTopUpButtonClick: () => trackFlexAccountClick('Button', 'Topup', TAB),
  onShowMoreClick: () => trackFlexAccountClick('Button', 'Vezi mai multe', TAB),
  onShowLessClick: () => trackFlexAccountClick('Button', 'Vezi mai putin', TAB),
  onExtraoptionsClick: ({ offerName = '' }: TaggedOffer) => trackFlexAccountClick('Tile', offerName, TAB),
  onPayGracePeriodButtonClick: () => trackFlexAccountClick('Button', 'Plateste acum', TAB),
  onSelectFlexOfferButtonClick: ({ id, name = '', salePrice }: TaggedPlan) =>
    trackFlexAccountClick(
      'Tile',
      name,
      'Flex si oferte',
      productOf({ offerId: id, offerName: name, offerPrice: salePrice?.amount }),
    ),
  onSelectExtraoptionButtonClick: ({ offerName = '' }: TaggedOffer) =>
    trackFlexAccountClick('Tile', offerName, 'Flex si oferte'),
  onChoosePaymentMethodButtonClick: () => trackFlexAccountClick('Button', 'Modalitatea de plata', `${TAB}:Payment`),
  onPaymentButtonClick: () => trackFlexAccountClick('Button', 'Plateste', `${TAB}:Payment`),
  onPaymentErrorButtonClick: () => trackFlexAccountClick('Button', 'Actualizeaza informatiile', `${TAB}:Page Error`),
  onActivateWithCreditButtonClick: createOfferClickTracker('Activeaza cu credit existent'),
  onActivateWithCardButtonClick: createOfferClickTracker('Activeaza cu plata prin card'),
  onServicesTilesButtonClick: ({ offerName = '' }: TaggedOffer) => trackFlexAccountClick('Tile', offerName, 'Servicii'),
  onTransferCreditTileClick: () => trackFlexAccountClick('Tile', 'Transfer credit', 'Servicii'),
};
