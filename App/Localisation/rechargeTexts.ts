/**
 * Holds the Romanian messages for topping up, from missing credit to success.
 */
export const rechargeTexts = {
  header: 'Reîncărcare',
  notEnoughCredit: 'Credit insuficient. Te rugăm să reîncarci.',
  recharged: 'Plată finalizată, ai reîncărcat cartela!',
};
