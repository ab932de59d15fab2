/** The words of the choice whom one acts for that the tables of `ro` don't hold. */
export const identityTexts = {
  /** Of the drop-downs below a holding; below an account the first is missing, below a customer the second too. */
  levels: ['Codul fiscal al companiei', 'Contul de client', 'Cod client'],
  searchNumber: 'Caută număr',
  notEligible: 'neeligibil',
  isLate: 'Schimbarea numărului durează mai mult decât de obicei. O facem de îndată ce se poate.',
  invalidTitle: 'Error',
  invalid: 'The profile data is not valid, we cannot process this information currently, please check it later.',
};
