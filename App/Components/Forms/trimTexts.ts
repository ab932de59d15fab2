/** Removes the blanks around the texts of a form. Keyboards add one after each word that they suggest. */
export const trimTexts = <Form extends object>(form: Form) =>
  Object.fromEntries(
    Object.entries(form).map(([field, value]) => [field, typeof value === 'string' ? value.trim() : value]),
  ) as Form;
