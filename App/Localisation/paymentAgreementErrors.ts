import { appStrings } from './appStrings';

const { paymentAgreement: texts } = appStrings;

export const ErrorCodes = { one: 5701, two: 5702, three: 5703, four: 5704 } as const;

const MESSAGES = new Map<number, string>([
  [ErrorCodes.one, texts.getPayment_agreement_error_code_5701],
  [ErrorCodes.two, texts.getPayment_agreement_error_code_5702],
  [ErrorCodes.three, texts.getPayment_agreement_error_code_5703],
  [ErrorCodes.four, texts.getPayment_agreement_error_code_5704],
]);

/** Fault codes contain letters around the digits. */
const numberOf = (faultCode: string | number = '') => Number(String(faultCode).replace(/\D/g, ''));

/** Returns the reason why a bill can't be postponed. */
export const getErrorMessage = (faultCode?: string | number) => MESSAGES.get(numberOf(faultCode)) ?? texts.serviceError;

/** Whether the bill was already postponed. Each bill can be postponed only once. */
export const isPostponed = (faultCode?: string) => numberOf(faultCode) === ErrorCodes.four;
