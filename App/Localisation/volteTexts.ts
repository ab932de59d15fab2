export const volteTexts = {
  header: 'Servicii Suplimentare',
  title: 'Setări',
  diversions: 'Redirecționează apeluri către alt număr',
  barrings: 'Restricționează apelurile pe numărul meu',
  notEligible: 'Nu esti eligibil pentru setarile suplimentare',
  failed: 'Nu am putut încărca setările numărului tău.',

  form: 'Redirectionare Apeluri',
  number: 'Numar',
  contacts: 'Contacte',
  save: 'Salveaza',
};

/** Keyed by the back end's names, like `BARRING_LABELS`. */
export const DIVERSION_LABELS: Record<string, string> = {
  unconditional: 'Întotdeauna',
  busy: 'Dacă sunt într-un alt apel',
  no_reply: 'Dacă nu răspund',
  not_reachable: 'Dacă resping apelul',
};
export const BARRING_LABELS: Record<string, string> = {
  outgoing_all: 'Toate efectuate',
  outgoing_international: 'Din România către alte țări',
  outgoing_international_residence: 'Din altă țară în România (roaming)',
  incoming_all: 'Toate primite',
  incoming_roaming: 'Primite când sunt în altă țară (roaming)',
};
