import { toSearchText } from '../../App/Localisation/removeDiacritics.ts';
import { type ApiRoutes, prime } from '../apiHelpers.ts';

const CITIES: Record<string, string> = {
  AB: 'Alba Iulia, Aiud, Blaj, Câmpeni, Cugir, Ocna Mureș, Sebeș, Zlatna',
  AR: 'Arad, Chișineu-Criș, Curtici, Ineu, Lipova, Nădlac, Pâncota, Sântana',
  AG: 'Pitești, Câmpulung, Costești, Curtea de Argeș, Mioveni, Topoloveni, Ștefănești',
  BC: 'Bacău, Buhuși, Comănești, Dărmănești, Moinești, Onești, Slănic-Moldova, Târgu Ocna',
  BH: 'Oradea, Aleșd, Beiuș, Marghita, Salonta, Ștei, Valea lui Mihai, Sânmartin',
  BN: 'Bistrița, Beclean, Năsăud, Sângeorz-Băi, Prundu Bârgăului',
  BT: 'Botoșani, Bucecea, Darabani, Dorohoi, Flămânzi, Săveni, Ștefănești',
  BR: 'Brăila, Făurei, Ianca, Însurăței, Chiscani',
  BV: 'Brașov, Codlea, Făgăraș, Ghimbav, Predeal, Râșnov, Săcele, Zărnești, Bran, Sânpetru',
  BZ: 'Buzău, Nehoiu, Pătârlagele, Pogoanele, Râmnicu Sărat, Berca',
  CL: 'Călărași, Budești, Fundulea, Lehliu Gară, Oltenița',
  CS: 'Reșița, Anina, Băile Herculane, Bocșa, Caransebeș, Moldova Nouă, Oravița, Oțelu Roșu',
  CJ: 'Cluj-Napoca, Câmpia Turzii, Dej, Gherla, Huedin, Turda, Florești, Apahida, Baciu, Gilău',
  CT: 'Constanța, Cernavodă, Eforie, Hârșova, Mangalia, Medgidia, Năvodari, Ovidiu, Techirghiol, Costinești',
  CV: 'Sfântu Gheorghe, Baraolt, Covasna, Întorsura Buzăului, Târgu Secuiesc',
  DJ: 'Craiova, Băilești, Bechet, Calafat, Dăbuleni, Filiași, Segarcea, Podari',
  DB: 'Târgoviște, Fieni, Găești, Moreni, Pucioasa, Răcari, Titu',
  GL: 'Galați, Berești, Târgu Bujor, Tecuci, Șendreni',
  GR: 'Giurgiu, Bolintin-Vale, Mihăilești, Comana',
  GJ: 'Târgu Jiu, Bumbești-Jiu, Motru, Novaci, Rovinari, Târgu Cărbunești, Turceni',
  HR: 'Miercurea Ciuc, Bălan, Borsec, Cristuru Secuiesc, Gheorgheni, Odorheiu Secuiesc, Toplița',
  HD: 'Deva, Brad, Hațeg, Hunedoara, Lupeni, Orăștie, Petroșani, Simeria, Vulcan',
  IL: 'Slobozia, Amara, Fetești, Țăndărei, Urziceni',
  IS: 'Iași, Hârlău, Pașcani, Podu Iloaiei, Târgu Frumos, Miroslava, Valea Lupului',
  MM: 'Baia Mare, Baia Sprie, Borșa, Cavnic, Sighetu Marmației, Târgu Lăpuș, Vișeu de Sus, Săpânța',
  MH: 'Drobeta-Turnu Severin, Baia de Aramă, Orșova, Strehaia, Vânju Mare',
  MS: 'Târgu Mureș, Iernut, Luduș, Reghin, Sighișoara, Sovata, Târnăveni, Ungheni',
  NT: 'Piatra-Neamț, Bicaz, Roman, Roznov, Târgu Neamț',
  OT: 'Slatina, Balș, Caracal, Corabia, Drăgănești-Olt, Scornicești',
  PH: 'Ploiești, Azuga, Băicoi, Bușteni, Câmpina, Comarnic, Mizil, Sinaia, Vălenii de Munte',
  SJ: 'Zalău, Cehu Silvaniei, Jibou, Șimleu Silvaniei',
  SM: 'Satu Mare, Ardud, Carei, Livada, Negrești-Oaș, Tășnad',
  SB: 'Sibiu, Agnita, Avrig, Cisnădie, Copșa Mică, Mediaș, Tălmaciu, Șelimbăr',
  SV: 'Suceava, Câmpulung Moldovenesc, Fălticeni, Gura Humorului, Rădăuți, Siret, Vatra Dornei',
  TR: 'Alexandria, Roșiorii de Vede, Turnu Măgurele, Videle, Zimnicea',
  TM: 'Timișoara, Buziaș, Deta, Făget, Jimbolia, Lugoj, Sânnicolau Mare, Dumbrăvița, Giroc',
  TL: 'Tulcea, Babadag, Isaccea, Măcin, Sulina',
  VS: 'Vaslui, Bârlad, Huși, Murgeni, Negrești',
  VN: 'Focșani, Adjud, Mărășești, Odobești, Panciu',
  VL: 'Râmnicu Vâlcea, Băile Olănești, Călimănești, Drăgășani, Horezu, Ocnele Mari',
  IF: 'Buftea, Bragadiru, Chitila, Măgurele, Otopeni, Pantelimon, Popești-Leordeni, Voluntari, Corbeanca',
};

export const locations: ApiRoutes = {
  'GET /prime/api/locations/typeahead': ({ query: { name, countyCode = '' } }) => {
    const cities = CITIES[countyCode] ?? 'București';
    const found = cities
      .split(', ')
      .map((city, position) => ({ id: `${countyCode}-${position}`, name: city }))
      .filter((city) => toSearchText(city.name).includes(toSearchText(name)));
    return prime.success(found);
  },
};
