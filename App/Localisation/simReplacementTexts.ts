/**
 * Supplies the texts for viewing the data of a SIM card, ordering a card and switching to it,
 * including the camera permission and the scan. `scanHint` shows the form of the code and the
 * third note gives its length, so both have to change together. That note ends with "aici:" and
 * therefore belongs directly before the input field. Under `lastChange`, the unanswered state asks
 * for a check of the signal first, since the earlier request may have succeeded.
 */
export const simReplacementTexts = {
  title: 'Configurare SIM',
  data: 'Date SIM',
  puk: 'Codul PUK',
  serial: 'Serie SIM',
  ways: 'Metoda achizitionare SIM',
  orderCard: 'Comanda cartela online',
  order: 'Comanda online',
  options: 'Optiuni',
  change: 'Schimba cartela SIM',
  scanHint:
    'Scanează rapid codul de bare, de pe spatele noii cartele, și schimbi SIM-ul într-o clipită. Codul are forma 89400xxxxxxxxxxxxxx.',
  scan: 'Scaneaza cartela SIM',
  notes: [
    'Poți schimba cartela doar dacă ai un nou SIM, fizic. Dacă nu ai, poți comanda unul din aplicația My Quorvel. Atât comanda, cât și schimbarea sunt gratuite.',
    'Nu-ți face griji, atunci când schimbi cartela SIM numărul tău de telefon rămâne același.',
    'Dacă nu poți scana noua cartelă, poți introduce codul de 19 cifre manual, aici:',
  ],
  lastChange: {
    running: 'Îți schimbăm cartela. Te rugăm să aștepți.',
    done: 'Ți-ai schimbat cartela acum câteva minute. Datele ei apar în curând.',
    unanswered:
      'Nu știm dacă ți s-a schimbat cartela. Înainte să încerci din nou, verifică dacă noua cartelă are semnal.',
  },
  changeSerial: 'Modifica serie SIM',
  buyInShop: 'Cumpara din magazin',
  shops: 'Harta Magazine',

  scanned: 'Seria SIM a fost scanata',
  back: 'Inapoi',
  aim: 'Îndreaptă camera spre codul de bare de pe spatele cartelei',
  camera: {
    title: 'Permisiune pentru utilizarea camerei',
    message: 'Avem nevoie de permisiune pentru utilizarea camerei',
    accept: 'Ok',
    refuse: 'Cancel',
  },
};
