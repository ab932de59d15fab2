/** The words of a bill's payment that the tables of `ro` don't hold. */
export const billPaymentTexts = {
  bill: (month: string) => `Factura ${month}`,
  amount: 'Sumă',
  email: 'Email',
  /** The gateway's name. */
  gateway: 'PayU',
  /** Only a screen reader says these. */
  editData: 'Modifică datele',
  editAmount: 'Modifică suma',
  saveAmount: 'Salvează suma',
  keepAmount: 'Renunță la modificare',
};
