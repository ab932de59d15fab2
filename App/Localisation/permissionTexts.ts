/**
 * `access` and `object` complete `PERMISSION_TEXTS`. `unavailable` is the alert's title when the phone lacks the
 * feature.
 */
export const PERMISSION_KINDS = {
  photo: { access: 'galeria foto', unavailable: 'Galerie foto', object: 'pozele tale' },
  documents: { access: 'documente', unavailable: 'Documente', object: 'documentele tale' },
  contacts: { access: 'agenda de contacte', unavailable: 'Agendă de contacte', object: 'contactele tale' },
  camera: { access: 'camera foto', unavailable: 'Cameră foto', object: 'camera foto' },
  location: { access: 'locatie', unavailable: 'Localizare', object: 'locatia ta' },
};
export type PermissionKind = keyof typeof PERMISSION_KINDS;

export const PERMISSION_TEXTS = {
  blockedTitle: 'Permite acces la ',
  blockedMessage: 'Actualizează permisiunile aplicației, din setări, pentru a avea acces la ',
  refuse: 'Nu, mulțumesc',
  openSettings: 'Intră în setări',
  unavailableMessage: 'Această funcție nu este disponibilă pe telefonul tău.',
  understood: 'Am înțeles',
  locationTitle: 'Permisiune de localizare',
  locationMessage: 'Permite accesul aplicației la rețea și localizare și contribuie și tu la îmbunătățirea rețelei.',
  notNow: 'Nu acum',
  allow: 'Permite acces',
};

/** Asks for the camera before it scans a company's registration code. */
export const SCAN_PERMISSION_TEXTS = {
  title: 'Permission to use camera',
  message: 'We need your permission to use your camera',
  accept: 'Ok',
  refuse: 'Cancel',
};
