type Entry = [category: string, question: string, answer: string, kinds?: string[]];

const EVERYBODY = ['postpaid', 'prepaid', 'hybrid', 'quoFlex', 'EBU', 'nonquorvel'];
const PREPAID = ['prepaid', 'hybrid', 'quoFlex'];
const WITH_BILL = ['postpaid', 'EBU'];

const GENERAL: Entry[] = [
  ['cont', 'Cum îmi fac un cont?', 'Din pagina de start alege <b>Intră în cont</b>, apoi <b>Cont nou</b>.'],
  ['cont', 'Am uitat parola. Ce fac?', 'Pe pagina de intrare apasă <b>Am uitat parola</b>. Primești un cod prin SMS.'],
  ['cont', 'Cum adaug încă un număr în cont?', 'Deschide <b>Servicii</b>, apoi <b>Asociază serviciu</b>.'],
  ['cont', 'Cum schimb adresa de e-mail?', 'Deschide <b>Contul meu</b>, apoi <b>Profil</b>.'],
  [
    'cont',
    'Cine vede datele mele?',
    'Doar tu și colegii care te ajută când suni. Citește <a href="https://quorvel.example/date">politica de confidențialitate</a>.',
  ],
  ['factura', 'Când primesc factura?', 'În primele zile după încheierea perioadei de facturare.', WITH_BILL],
  ['factura', 'Cum plătesc factura?', 'Din aplicație, cu cardul, sau prin debit direct.', WITH_BILL],
  ['factura', 'Pot amâna plata facturii?', 'Da, cu cel mult 5 zile, dacă nu ai alte facturi neplătite.', WITH_BILL],
  [
    'factura',
    'De ce este factura mai mare?',
    'Vezi în <b>Detalii factură</b> ce ai folosit în plus față de abonament.',
    WITH_BILL,
  ],
  ['factura', 'Cum renunț la factura pe hârtie?', 'Din <b>Factura electronică</b>, cu o singură apăsare.', WITH_BILL],
  [
    'reincarcare',
    'Cum reîncarc cartela?',
    'Din aplicație, cu cardul sau cu un cod de reîncărcare de 14 cifre.',
    PREPAID,
  ],
  ['reincarcare', 'Cât este valabil creditul?', 'Până la data pe care o vezi sub credit, pe prima pagină.', PREPAID],
  [
    'reincarcare',
    'Ce este creditul în avans?',
    'Un împrumut mic, pe care îl dai înapoi la următoarea reîncărcare.',
    PREPAID,
  ],
  [
    'reincarcare',
    'Pot reîncărca numărul altcuiva?',
    'Da, alege <b>Reîncarcă alt număr</b> din <b>Meniu rapid</b>.',
    PREPAID,
  ],
  [
    'reincarcare',
    'Codul de reîncărcare nu merge',
    'Verifică cifrele. După trei încercări greșite așteaptă o oră.',
    PREPAID,
  ],
  ['servicii', 'Cum activez o opțiune?', 'Deschide <b>Bonusuri și opțiuni</b> și alege ce ți se potrivește.'],
  [
    'servicii',
    'Cum opresc o opțiune?',
    'Apasă pe opțiunea activă, apoi pe <b>Șterge oferta</b> sau <b>Oprește recurența</b>.',
  ],
  [
    'servicii',
    'Ce fac dacă pierd telefonul?',
    'Sună la <b>*222</b> de pe orice telefon din rețea: blocăm cartela pe loc.',
  ],
  [
    'servicii',
    'Cum redirecționez apelurile?',
    'Din <b>Redirecționare apeluri</b>, pentru toate sau numai când nu răspunzi.',
  ],
  ['servicii', 'Îmi pot păstra numărul?', 'Da, portarea este gratuită și durează cel mult trei zile lucrătoare.'],
  [
    'internet',
    'De ce merge internetul încet?',
    'Poate ai consumat traficul inclus. Vezi pe prima pagină ce ți-a rămas.',
  ],
  [
    'internet',
    'Cum pornesc 5G?',
    'În setările telefonului alege <b>5G automat</b>. Ai nevoie de un telefon compatibil.',
  ],
  [
    'internet',
    'Pot împărți internetul cu alte dispozitive?',
    'Da, pornește <b>hotspotul</b> din setările telefonului.',
  ],
  [
    'internet',
    'Cum aflu cât am consumat?',
    'Pe prima pagină, în primul dreptunghi. Trage-l spre stânga pentru minute și SMS-uri.',
  ],
  ['telefon', 'Ce fac cu un telefon defect?', 'Completează <b>Solicită service</b>: venim noi după el.'],
  ['telefon', 'Cum aflu codul IMEI?', 'Formează <b>*#06#</b>. Are 15 cifre.'],
  ['telefon', 'Cât durează o reparație?', 'Cel mult 15 zile calendaristice.'],
  ['telefon', 'Pot returna un telefon?', 'Da, în 14 zile de la livrare, dacă l-ai cumpărat online.'],
  ['magazine', 'Unde găsesc un magazin?', 'Pe <b>harta magazinelor</b>, cu program și drum.'],
  ['magazine', 'Ce acte îmi trebuie?', 'Cartea de identitate sau pașaportul.'],
  ['eSIM', 'Ce este un eSIM?', 'O cartelă scrisă direct în telefon. Nu mai schimbi nimic când călătorești.'],
  ['eSIM', 'Cum mut eSIM-ul pe alt telefon?', 'Din <b>Schimbă SIM-ul</b> primești un cod nou, pe care îl scanezi.'],
  ['TV', 'Cum văd Quorvel TV pe telefon?', 'Descarcă aplicația Quorvel TV și intră cu același cont.'],
  ['TV', 'Am uitat PIN-ul de la TV', 'Îl schimbi din <b>Quorvel TV</b>, fără să suni.'],
  ['club', 'Ce câștig în Quorvel Club?', 'Reduceri și cadouri, în fiecare vineri.'],
];

const ROAMING: Entry[] = [
  ['roaming', 'Cum pornesc roamingul?', 'Din pagina <b>Roaming</b>, cu un comutator. Durează cel mult un minut.'],
  ['roaming', 'Cât costă în Uniunea Europeană?', 'Cât acasă, în limita traficului inclus.'],
  ['roaming', 'Ce fac dacă nu am semnal?', 'Pornește <b>roamingul de date</b> în telefon și alege rețeaua manual.'],
  ['roaming', 'Ce opțiuni am în afara Europei?', 'Alege țara în pagina <b>Roaming</b> și vezi opțiunile ei.'],
  ['roaming', 'Plătesc când sunt sunat?', 'Nu în Uniunea Europeană. În rest, după tariful țării.'],
  ['roaming', 'Cum opresc internetul în roaming?', 'Din setările telefonului, <b>Roaming de date</b>.'],
  [
    'roaming',
    'Ce este utilizarea excesivă?',
    'Patru luni cu mai mult consum în străinătate decât acasă. Vezi <a href="https://quorvel.example/see">regulile</a>.',
  ],
];

/** kivo_faq_v1.json and roaming_faq_new.json */
const fileOf = (entries: Entry[]) => ({
  faqsList: entries.map(([category, title, value, eligibleUsers = EVERYBODY]) => ({
    title,
    content: [{ value: `<p>${value}</p>` }],
    categoryTags: [category],
    eligibleUsers,
  })),
});
export const generalQuestions = fileOf(GENERAL);
export const roamingQuestions = fileOf(ROAMING);
