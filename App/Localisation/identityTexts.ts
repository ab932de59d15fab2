export const identityTexts = {
  /** Labels of the drop-downs below a holding. Below an account, the first is left out; below a customer, the first two. */
  levels: ['Codul fiscal al companiei', 'Contul de client', 'Cod client'],
  searchNumber: 'Caută număr',
  notEligible: 'neeligibil',
  invalidTitle: 'Error',
  invalid: 'The profile data is not valid, we cannot process this information currently, please check it later.',
};
