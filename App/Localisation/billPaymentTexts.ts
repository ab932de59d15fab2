export const billPaymentTexts = {
  bill: (month: string) => `Factura ${month}`,
  amount: 'Sumă',
  email: 'Email',
  number: 'Număr',
  invalidNumber: 'Te rugăm să introduci un număr de telefon validă',
  invalidAmount: 'Suma trebuie să fie mai mare de 1 RON.',
  invalidEmail: 'Te rugăm să introduci o adresă de e-mail validă',
  contacts: 'Contacte',
  gateway: 'PayU',
  /** For screen readers only, like all that follow. */
  editData: 'Modifică datele',
  editAmount: 'Modifică suma',
  saveAmount: 'Salvează suma',
  keepAmount: 'Renunță la modificare',
};
