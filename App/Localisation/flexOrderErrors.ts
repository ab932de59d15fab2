import { flexTexts } from './flexTexts';
import { NO_RESPONSE_TITLE } from './paymentStatusTexts';

const AN_ERROR_OCCURRED = 'A apărut o eroare!';
const ORDER_ERRORS = {
  checkoutFlexAlreadyActivated: {
    title: AN_ERROR_OCCURRED,
    text: 'Quorvel Flex este deja activ pe acest număr.',
  },
  checkoutFlexError: {
    title: AN_ERROR_OCCURRED,
    text: 'Din cauza unei erori tehnice, plata nu a fost efectuată și activarea Flex a eșuat. Te rugăm să încerci din nou.',
  },
  checkoutFlexNoFunds: {
    title: 'Fonduri insuficiente!',
    text: 'Verifică datele contului tău bancar și încearcă din nou sau folosește un alt card.',
  },
};
export type FlexOrderError = keyof typeof ORDER_ERRORS;

/** If the outcome is unknown, the order may exist. Nothing may have been paid yet, because the first month can be free. */
export const getFlexOrderError = (error: FlexOrderError, isOutcomeUnknown: boolean) =>
  isOutcomeUnknown ? { title: NO_RESPONSE_TITLE, text: flexTexts.lastOrder.unanswered } : ORDER_ERRORS[error];
