/** Of the page on which a request to digital sales ends well. */
export const successTexts = {
  title: 'Succes!',
  back: 'Înapoi la dashboard',
  /** By what was asked for. */
  messages: {
    simReplacement: 'Cartela ta SIM a fost schimbată',
    serviceRequire: 'Solicitarea dvs a fost trimisă',
  },
};
