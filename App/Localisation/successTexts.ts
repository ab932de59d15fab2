/** Texts of the page shown after a successful request to digital sales. */
export const successTexts = {
  title: 'Succes!',
  back: 'Înapoi la dashboard',
  messages: {
    simReplacement: 'Cartela ta SIM a fost schimbată',
    serviceRequire: 'Solicitarea dvs a fost trimisă',
  },
};
