import { trackClick, trackRecord } from './trackClick';

export interface TaggedOffer {
  offerId?: string | number;
  offerName?: string;
  offerPrice?: string | number;
}
export const productOf = ({ offerId, offerName, offerPrice }: TaggedOffer = {}) => ({
  product_id: offerId,
  product_name: offerName,
  product_price: offerPrice,
});

interface Journey {
  journey: string;
  /** Reported when the user turns the amount wheel. */
  wheel: { action: string; category: string };
}

/** Creates the trackers of the top-up sheet: one set for the user's own number, one for other numbers. */
function topUpEvents({ journey, wheel }: Journey) {
  const trackTopUpClick = (
    category: string,
    label: string,
    page: string,
    extraVariables: object = {},
    section = page,
  ) =>
    trackClick(category, label, { journey_type: journey, page_name: page, page_section: section, ...extraVariables });
  const amount = 'Reincarcare credit';
  const events = {
    onChooseCreditScroll: ({ value }: { value: number | string }) =>
      trackRecord({
        event_name: wheel.action,
        event_action: wheel.action,
        event_category: wheel.category,
        event_label: 'Credit',
        journey_type: journey,
        page_name: amount,
        page_section: amount,
        credit_value: value,
      }),
    onEditPaymentMethodButtonClick: () => trackTopUpClick('Button', 'Edit/pencil modalitate plata', amount),
    onSaveCardButtonClick: () => trackTopUpClick('Button', 'Salveaza cardul', amount),
    onPayButtonClick: (credit_value: number | string) =>
      trackTopUpClick('Button', 'Plateste', amount, { credit_value }),
    onPaymentWithScratchCard: () => trackTopUpClick('Tile', 'Foloseste un cod de reincarcare', amount),
    onPayWithCardButtonClick: () => trackTopUpClick('Tile', 'Plateste cu cardul', amount),
    onRechargeWithVoucherButtonClick: () => trackTopUpClick('Button', 'Reincarca', 'Cod reincarcare'),
    onThankYouButtonClick: () => trackTopUpClick('Button', 'Inapoi la contul tau', 'Thank you'),
    onErrorButtonClick: () => trackTopUpClick('Button', 'Reincearca plata', 'Error'),
  };
  return { trackTopUpClick, events };
}

const ownNumber = topUpEvents({ journey: 'Reincarca', wheel: { action: 'Swipe', category: 'Swipe' } });
const otherNumber = topUpEvents({ journey: 'Reincarca F&F', wheel: { action: 'Scroll', category: 'Tile' } });

export const topUpTagging = {
  ...ownNumber.events,
  onTopUpButtonClick: () => ownNumber.trackTopUpClick('Button', 'Reincarca', 'Contul meu'),
  onContinuePersonalDataButtonClick: () => ownNumber.trackTopUpClick('Button', 'Continua', 'Reincarcare date'),
  onEditPersonalDataButtonClick: () => ownNumber.trackTopUpClick('Button', 'Edit/pencil', 'Reincarcare credit'),
};

export const topUpOtherNumberTagging = {
  ...otherNumber.events,
  onAgendaButtonClick: () => otherNumber.trackTopUpClick('Button', 'Agenda', 'Reincarcare date'),
  onContinueTopUpFAFButtonClick: () => otherNumber.trackTopUpClick('Button', 'Continua', 'Reincarcare date'),
  onEditContactButtonClick: () =>
    otherNumber.trackTopUpClick('Button', 'Edit/pencil', 'Reincarcare credit', {}, 'Reincarcare date'),
};

export const getTopUpTagging = (isOtherNumber: boolean) => (isOtherNumber ? topUpOtherNumberTagging : topUpTagging);

const SURVEY_SECTIONS = {
  topUpDashboardTile: 'Tile TopUp Modal',
  topUpDashboardFAF: 'Menu TopUp Modal',
  topUpCostControl: 'CostControl TopUp Modal',
};
const SURVEYED_OFFERS = {
  reo_credit: {
    label: 'Da, activez oferta',
    journey_type: 'Buy Mobile REO Credit',
    page_section: 'Activate Offer Modal',
  },
  reo_card: { label: 'Plătește', journey_type: 'Buy Mobile REO Card', page_section: 'Buy Offer Modal' },
};

/** Taps after which the operator may offer a satisfaction survey. */
export const tnpsTagging = {
  onTnpsTopUpClick: (screenName: string | null, source: keyof typeof SURVEY_SECTIONS) =>
    trackClick('Button', 'Plătește', {
      journey_type: 'Topup Flow',
      page_name: screenName === 'DashboardScreen' ? 'Dashboard Screen' : 'Top Up CostControl',
      page_section: SURVEY_SECTIONS[source],
    }),
  onTnpsExtraOptionReoBuyClick(kind: keyof typeof SURVEYED_OFFERS) {
    const { label, ...variables } = SURVEYED_OFFERS[kind];
    trackClick('Button', label, { ...variables, page_name: 'Contul meu: Oferte' });
  },
};

const trackOfferClick = (
  category: string,
  label: string,
  page_name: string,
  page_section: string,
  extraVariables: object = {},
) => trackClick(category, label, { journey_type: 'Reincarca cu oferta', page_name, page_section, ...extraVariables });
const createOfferButtonTracker = (label: string, page: string) => (offer?: TaggedOffer) =>
  trackOfferClick('Button', label, page, page, productOf(offer));

export const offerTopUpTagging = {
  onTabClick: ({ category = '' }: { category?: string }) => trackOfferClick('Button', category, 'Oferte', 'Oferte'),
  onOfferClick: (offer: TaggedOffer, category: string) =>
    trackOfferClick('Tile', offer.offerName ?? '', 'Oferte', `Oferte: ${category}`, productOf(offer)),
  onActivateWithCardButtonClick: createOfferButtonTracker('Activeaza cu plata prin card', 'Oferta info'),
  onBackButtonClick: createOfferButtonTracker('Back button', 'Oferta info'),
  onConfirmActivateOfferClick: createOfferButtonTracker('Da, activez oferta', 'Activare oferta'),
  onQuitActivateOfferClick: createOfferButtonTracker('Nu, m-am razgandit', 'Activare oferta'),
  onEditPersonalInfoClick: () =>
    trackOfferClick('Button', 'Edit/pencil date personale', 'Plata', 'Plata:Detalii personale'),
  onEditPaymentMethodClick: () =>
    trackOfferClick('Button', 'Edit/pencil modalitate plata', 'Plata', 'Plata:Modalitate plata'),
  onSaveCardClick: () => trackOfferClick('Button', 'Salveaza cardul', 'Plata', 'Plata:Modalitate plata'),
  onPayButtonClick: createOfferButtonTracker('Plateste', 'Plata'),
  onThankYouButtonClick: () => trackOfferClick('Button', 'Inapoi la contul tau', 'Thank you', 'Error'),
  onErrorButtonClick: () => trackOfferClick('Button', 'Inapoi la contul tau', 'Thank you', 'Error'),
};
