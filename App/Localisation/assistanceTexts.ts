/** Texts of the shop map, the repair request and the contact picker. */
export const assistanceTexts = {
  contacts: 'Contacte',
  shops: 'Harta Magazine',
  service: 'Service Telefon',
  form: 'Formular ridicare telefon defect',
  about: [
    'Completezi formularul, noi venim la tine, luăm telefonul și îl ducem în service.',
    'Pentru ca tot acest proces să decurgă perfect, iată câteva lucruri pe care e bine să le știi:',
    '- asigură-te că telefonul a fost cumpărat de la Quorvel și că este încă în garanție.',
    'Poți trimite un telefon în service și în afara garanției, dar acest lucru va implica și costuri de reparație.',
  ],
  more: [
    '- asigură-te că telefonul are o defecțiune pentru care trebuie să fie trimis in service și care nu poate fi remediată altfel dezactivează codul de securitate al telefonului înainte de a-l expedia către service.',
    'Pentru iPhone, dezactivează funcția „Find my iPhone/Găsire iPhone”.',
    '- dacă vrei să ștergi datele din telefon, asigură-te ca ai făcut mai întâi un back-up când predai telefonul curierului, predă-l cu: 1. toate accesoriile pachetului',
    '(telefon, încărcător, baterie). 2. certificatul de garanție, în original. 3. factura fiscală, în original, eliberată la data cumpărării.',
  ],
  showMore: 'Vezi toate detaliile',
  showLess: 'Ascunde detaliile',
  phone: 'DATE ECHIPAMENT',
  fault: 'DETALII DEFECTIUNE',
  customer: 'DATE CLIENT SI RIDICARE PRODUS',
  labels: {
    phoneVendor: 'Producator',
    model: 'Model',
    imei: 'IMEI',
    formattedPurDate: 'Data de achiziție',
    invoiceAcquisitionNumber: 'Numar factura achizitie',
    damageDetails: 'Detalii',
    name: 'Nume si Prenume',
    email: 'Email',
    phone: 'Telefon',
    county: 'Județ',
    city: 'Oras',
    zipCode: 'Cod postal',
    streetName: 'Strada',
    streetNumber: 'Numar',
    restOfAddress: 'Restul Adresei',
  },
  chooseVendor: 'Alege producator',
  chooseModel: 'Alege model',
  searchModel: 'Cauta Model',
  aboutImei:
    'IMEI-ul este numărul unic al telefonului, format din 15 cifre, pe care îl poți găsi în „Setări – Informații despre telefon” sau dacă apelezi gratuit *#06#',
  aboutInvoice: 'Numărul facturii e format din 8 cifre.\nÎl poți găsi pe factura fiscală emisă la data cumpărării.',
  aboutFault: [
    'Te rugăm să ne dai mai multe detalii despre defecțiunea sau defecțiunile pe care le-ai întâmpinat.',
    'De exemplu:',
    '- bateria nu se mai încarcă, deși încărcatorul și conectorul funcționează corespunzător',
    '- telefonul se blochează și nu îl mai pot folosi',
    '- telefonul nu găsește rețeaua, chiar dacă am schimbat cartela SIM etc.',
  ].join('\n'),
  maxRepairTime:
    'Termenul maxim de reparație este de 15 zile calendaristice, de la momentul în care telefonul a ajuns in service.',
  send: 'Trimite solicitarea',
  /** Status of the last request for the same phone, shown next to the button. */
  lastRequest: {
    running: 'Trimitem solicitarea. Te rugăm să aștepți.',
    done: 'Ai trimis solicitarea pentru acest telefon acum câteva minute.',
    unanswered:
      'Nu știm dacă solicitarea a ajuns la noi. Înainte să o trimiți din nou, așteaptă apelul curierului: altfel pot veni doi.',
  },
};
