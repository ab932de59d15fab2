import { COUNTIES } from '../../App/Localisation/counties.ts';
import type { Address, BuyerProfile } from '../../App/Store/profile.ts';
import { type ApiRoutes, createRecords, prime, requireSession } from '../apiHelpers.ts';
import { type People, people } from '../people.ts';

type Name = keyof People;

/** Customers whose identity card digital sales hasn't seen yet. */
const UNKNOWN: Name[] = ['elena', 'vlad'];

/** Customers with an electronic identity card. Its number is longer, and there is no address on it. */
export const WITH_ELECTRONIC_CARD: Name[] = ['doina'];

const findCounty = (countyCode: string) => COUNTIES.find(({ code }) => code === countyCode);

function profileOf(name: Name, order: number): BuyerProfile {
  const [firstName, lastName] = people[name].name.split(' ');
  if (UNKNOWN.includes(name)) return { firstName, lastName };
  const home = { city: 'Cluj-Napoca', addressLine: `Str. Fabricii de Zahăr ${order + 1}`, county: findCounty('CJ') };
  return {
    cnp: `29001011200${10 + order}`,
    idSeries: 'KX',
    idNumber: `${WITH_ELECTRONIC_CARD.includes(name) ? 12345 : 1234}${10 + order}`,
    firstName,
    lastName,
    billingAddress: home,
    customerAddress: home,
    shippingAddress: home,
    ...(name === 'ana' && { orbClientCode: '5500101' }),
    ...(name === 'irina' && { primeOrder: true }),
  };
}

/** Buyer profiles of digital sales, shared by the shop, Flex, the account services and repairs. */
export const profiles = createRecords<BuyerProfile>(
  Object.fromEntries((Object.keys(people) as Name[]).map((name, order) => [name, profileOf(name, order)])),
  {},
);

/** Contract type that the customer last requested, such as "ACQ" for a new number. */
export const contracts = createRecords<{ flowType?: string }>({}, {});

/** Forms send the county's code without its name. */
const withCountyName = (address?: Address) => address && { ...address, county: findCounty(address.county.code) };

export const profile: ApiRoutes = requireSession({
  'GET /user/api/profile/digital': ({ phone }) => prime.success(profiles(phone)),

  'POST /oidc/api/user/continueOnboarding': ({ phone, body }) => {
    const { cnp, idSeries, idNumber, firstname, lastname, orbClientCode, clearMifiOrbData } = body;
    const { migratedNumberType: migrated, carrierType, simSerialNumber, clientOperatorCode } = body;
    // To port a number, prepaid customers need the SIM's serial number, others their client code.
    if (migrated && !(carrierType && (migrated === 'PREPAY' ? simSerialNumber : clientOperatorCode)))
      return prime.error('invalid_number_data');
    const changes = {
      ...(cnp && { cnp, idSeries, idNumber }),
      ...(firstname && { firstName: firstname, lastName: lastname }),
      ...(body.customerAddress && { customerAddress: withCountyName(body.customerAddress) }),
      ...(body.shippingAddress && { shippingAddress: withCountyName(body.shippingAddress) }),
      ...((orbClientCode || clearMifiOrbData) && { orbClientCode: clearMifiOrbData ? undefined : orbClientCode }),
    };
    Object.assign(profiles(phone), changes);
    if (body.flowType) contracts(phone).flowType = body.flowType;
    return prime.success(undefined);
  },
});
