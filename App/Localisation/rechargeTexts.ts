/** The words around the card page on which credit is recharged. */
export const rechargeTexts = {
  header: 'Reîncărcare',
  notEnoughCredit: 'Credit insuficient. Te rugăm să reîncarci.',
  recharged: 'Plată finalizată, ai reîncărcat cartela!',
};
