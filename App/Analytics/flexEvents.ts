import type { FlexFlow, FlexOffer } from '../Store/quoFlex';
import { trackClick } from './trackClick';

type Offer = FlexOffer | null;
type Click = (offer?: Offer, flow?: FlexFlow, order?: number | string | null) => void;
type Row = readonly [category: string, label: string, page: string, section?: string];

/** Placeholder for the plan's name. Without a plan, taps with this placeholder aren't reported. */
const NAME = '{name}';

const createClickTrackers = <Name extends string>(journey_type: string, rows: Record<Name, Row>, hasProduct = true) =>
  Object.fromEntries(
    Object.entries<Row>(rows).map(([name, [category, label, page_name, page_section = page_name]]): [string, Click] => [
      name,
      (offer, flow, order) => {
        if ((label + page_name).includes(NAME) && !offer) return;
        const insertPlanName = (text: string) => text.replace(NAME, () => offer?.name ?? '');
        trackClick(category, insertPlanName(label), {
          journey_type,
          page_name: insertPlanName(page_name),
          page_section: insertPlanName(page_section),
          ...(hasProduct && {
            product_id: offer?.id,
            product_name: offer?.name,
            product_price: offer?.salePrice?.amount,
          }),
          user_selected_journey: flow,
          transaction_id: order,
        });
      },
    ]),
  ) as Record<Name, Click>;

const START = 'Flex-Activare';
const CONCEPT = `${START}:Noul concept`;
const OPEN = `${START}:Deschis`;

export const flexLandingTagging = {
  ...createClickTrackers(START, {
    onNextScreenButtonClick: ['Button', 'Arrow', START, CONCEPT],
    onCloseScreenButtonClick: ['Button', 'Inchide', START, CONCEPT],
    onLoginScreenButtonClick: ['Button', 'Intra in cont si activeaza Flex', START, OPEN],
    onLearMoreLinkClick: ['Link', 'Ce este Quorvel Flex?', START, OPEN],
  }),
  ...createClickTrackers('Flex-Login/Register', {
    onDiscoverFlexButtonClick: [
      'Button',
      'Descopera Quorvel Flex',
      'Flex-Login/Register',
      'Flex-Login/Register:Descopera',
    ],
  }),
};

export const flexListingTagging = createClickTrackers('Flex-Plan Listing', {
  onLearnMoreLinkClick: ['Link', 'Afla mai multe despre Quorvel Flex', 'Flex-Plan Listing'],
  onFlexOfferClick: ['Tile', NAME, 'Flex-Plan Listing'],
});

const PLAN = 'Flex-Plan Page';
const CHOICE = `${PLAN}:Alege varianta potrivita`;
export const flexPlanPageTagging = createClickTrackers(PLAN, {
  onExpandFlexOffer: ['Expand button', `Expand ${NAME}`, PLAN],
  onTermsLinkClick: ['Link', 'Termeni si conditii', PLAN],
  onPortInButtonClick: ['Button', 'Continua-Porteaza-ti numarul', PLAN, CHOICE],
  onKeepNumberButtonClick: ['Button', 'Continua-Pastreaza-ti numarul', PLAN, CHOICE],
  onNewNumberButtonClick: ['Button', 'Continua-Alege un numar nou', PLAN, CHOICE],
});

const SUMMARY = 'Flex-Cart Summary';
const COST = `${SUMMARY}:Cost total`;
const ORDER = `${SUMMARY}:Sumar Comanda`;
const PAYMENT = `${SUMMARY}:Modalitatea de plata`;
export const flexExistingCustomerTagging = createClickTrackers('Flex-Purchase Flow Quorvel User', {
  onExpandCartFlexOffer: ['Tile', `Expand ${NAME}`, SUMMARY, `${SUMMARY}:Cosul meu`],
  onContinueCartButtonClick: ['Button', 'Continua', SUMMARY, COST],
  onChooseSavedCardButtonClick: ['Button', 'Card bancar salvat', SUMMARY, PAYMENT],
  onChooseNewCardButtonClick: ['Button', 'Card bancar nou', SUMMARY, PAYMENT],
  onTermsCheckButtonClick: ['Button', 'Am citit si sunt de acord', SUMMARY, COST],
  onActivateFlexButtonClick: ['Button', 'Activeaza Flex', SUMMARY, COST],
  onModifyEmailAddressButtonClick: ['Button', 'Modifica adresa de email', SUMMARY, ORDER],
  onModifyDeliveryAddressButtonClick: ['Button', 'Modifica adresa de livrare', SUMMARY, ORDER],
  onContinuePersonalDataButtonClick: ['Button', 'Continua', 'Flex-Personal info'],
  onTryAgainTechnicalErrorButtonClick: ['Button', 'Incearca din nou', 'Flex-Technical error'],
  onTryAgainFundsErrorButtonClick: ['Button', 'Incearca din nou', 'Flex-Insufficient funds'],
  onBackToAccountSameSimButtonClick: ['Button', 'Inapoi la contul tau', 'Flex-Thank you Same SIM'],
  onBackToAccountNewSimButtonClick: ['Button', 'Inapoi la contul tau', 'Flex-Thank you NEW Sim'],
});

export const flexNewCustomerTagging = createClickTrackers('Flex-Purchase Flow Non Quorvel User', {
  onExpandCartFlexOffer: ['Expand button', `Expand ${NAME}`, 'Flex-Cart'],
  onContinuePortInCartButtonClick: ['Button', 'Continua', 'Flex-Cart'],
  onContinuePortInDetailsButtonClick: ['Button', 'Continua', 'Flex-Port in steps'],
  onPlanButtonClick: ['Button', 'Abonament', 'Flex-Port in info'],
  onPrepaidSimButtonClick: ['Button', 'Cartela prepay', 'Flex-Port in info'],
  onContinuePortInInfoButtonClick: ['Button', 'Continua', 'Flex-Port in info'],
  onContinuePersonalInfoButtonClick: ['Button', 'Continua', 'Flex-ID Validation'],
  onContinueDeliveryAddressButtonClick: ['Button', 'Continua', 'Flex-Delivery'],
  onModifyEmailAddressButtonClick: ['Button', 'Modifica adresa de email', SUMMARY],
  onModifyDeliveryAddressButtonClick: ['Button', 'Modifica adresa de livrare', SUMMARY],
  onCheckTermsButtonClick: ['Button', 'Am citit si sunt de acord', SUMMARY],
  onActivateFlexButtonClick: ['Button', 'Activeaza Flex', SUMMARY],
  onSaveModificationButtonClick: ['Button', 'Salveaza', 'Flex-Change email address'],
  onTryAgainTechnicalErrorButtonClick: ['Button', 'Incearca din nou', 'Flex-Technical error'],
  onTryAgainInsufficientFundsButtonClick: ['Button', 'Incearca din nou', 'Flex-Insufficient funds'],
  onBackToAccountPortInButtonClick: ['Button', 'Inapoi la contul tau', 'Flex-Thank you-Port in'],
  onBackToAccountNewSimButtonClick: ['Button', 'Inapoi la contul tau', 'Flex-Thank you-New sim'],
});

const STOP = 'Flex-Stop pre-confirmation';
const SWITCH = 'Flex-Switch pre-confirmation';
const OWN_PAGE = `Flex-${NAME}`;
export const flexStopSwitchTagging = {
  ...createClickTrackers(
    'Flex-Plan Stop',
    {
      onDeactivateOfferButtonClick: ['Button', 'Dezactiveaza', OWN_PAGE],
      onConfirmDeactivateOfferButtonClick: ['Button', 'Da, vreau sa dezactivez', STOP],
      onQuitDeactivateOfferButtonClick: ['Button', 'Nu, pastrez serviciul activ', STOP],
      onStopBackToAccountButtonClick: ['Button', 'Inapoi la contul tau', 'Flex-Stop confirmation'],
      onStopTryAgainButtonClick: ['Button', 'Incearca din nou', 'Flex-Stop error'],
    },
    false,
  ),
  ...createClickTrackers('Flex-Plan Switch', {
    onActivateOfferButtonClick: ['Button', `Activeaza ${NAME}`, OWN_PAGE],
    onConfirmActivateOfferButtonClick: ['Button', 'Activeaza oferta', SWITCH],
    onKeepCurrentOfferButtonClick: ['Button', 'Pastreaza oferta actuala', SWITCH],
    onSwitchBackToAccountButtonClick: ['Button', 'Inapoi la contul tau', 'Flex-Switch confirmation'],
    onSwitchTryAgainButtonClick: ['Button', 'Incearca din nou', 'Flex-Switch error'],
  }),
};
