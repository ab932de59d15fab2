import type { RouteName } from '../../../App/Navigation/routeNames.ts';
import type { Phone } from '../../../e2e/native/phone.ts';

type Memory = Phone['memory'];
/** Starts the app, by default on a phone that has seen the screens of the first starts. */
export type Start = (memory?: Memory) => Phone;

export interface Case {
  name: string;
  /** Not measured. */
  prepare: (start: Start) => Promise<Phone | Memory | undefined>;
  /** Measured. Receives what `prepare` returned. */
  act: (start: Start, prepared: never) => Promise<unknown>;
}

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function waitFor(phone: Phone, text: string) {
  await phone.waitForText(text);
  await phone.waitUntilIdle();
}

interface Customer {
  person: string;
  /** Visible once the dashboard has loaded. */
  text: string;
  /** Labels to tap after the first sign-in, to select a line. */
  line?: string[];
}
const ANA = { person: 'ana', text: 'Bun' };
const ELENA = { person: 'elena', text: '7.35' };
const ANDREI = { person: 'andrei', text: '42.70 GB', line: ['4400104', '40700100104'] };
const GABRIELA = { person: 'gabriela', text: '1.15 TB' };

const memories: Record<string, Promise<Memory>> = {};
async function signIn(start: Start, { person, line = [] }: Customer) {
  const phone = start();
  await phone.signIn(person);
  for (const label of line) await phone.click(label);
  await phone.waitUntilIdle();
  await sleep(300); // until the phone has stored the state
  phone.stop();
  return phone.memory;
}
/** Returns the memory of a phone whose customer has signed in and closed the app. */
function getMemory(start: Start, customer: Customer) {
  memories[customer.person] ??= signIn(start, customer);
  return memories[customer.person];
}

async function openDashboard(start: Start, customer: Customer) {
  const phone = start(await getMemory(start, customer));
  await waitFor(phone, customer.text);
  return phone;
}

const restart = (customer: Customer): Case => ({
  name: `restart ${customer.person}`,
  prepare: (start) => getMemory(start, customer),
  act: (start, memory) => waitFor(start(memory), customer.text),
});

async function openScreen(phone: Phone, screen: RouteName, text: string) {
  await phone.open(screen);
  await waitFor(phone, text);
}
const open = (screen: RouteName, customer: Customer, text: string): Case[] => [
  {
    name: `open ${screen}`,
    prepare: (start) => openDashboard(start, customer),
    act: (_, phone) => openScreen(phone, screen, text),
  },
  {
    name: `reopen ${screen}`,
    async prepare(start) {
      const phone = await openDashboard(start, customer);
      await openScreen(phone, screen, text);
      await phone.open('DashboardScreen');
      return phone;
    },
    act: (_, phone) => openScreen(phone, screen, text),
  },
];

/** Types the second letter into the first field of a form. */
const type = (screen: RouteName, customer: Customer): Case => {
  const typeText = async (phone: Phone, text: string) => {
    const field = await phone.findView(({ viewName }) => /TextInput/.test(viewName), 'a field');
    phone.sendEvent(field, 'topChange', { target: field.tag, text, eventCount: text.length });
    await phone.waitUntilIdle();
  };
  return {
    name: `type in ${screen}`,
    async prepare(start) {
      const phone = await openDashboard(start, customer);
      await phone.open(screen);
      await typeText(phone, 'a');
      await sleep(1500); // until animations have ended
      return phone;
    },
    act: (_, phone) => typeText(phone, 'ab'),
  };
};

/** Follows a link to a list while the operator's lists are `dataFactor` times longer. */
const openLongList = (path: string, { person }: Customer, dataFactor: number): Case => ({
  name: `long list ${path}`,
  async prepare(start) {
    const phone = start();
    await phone.signIn(person);
    await phone.network.setPhone({ dataFactor });
    return phone;
  },
  async act(_, phone: Phone) {
    phone.sendHostEvent('deepLinking', { deeplinkurl: `https://localhost/new-kivo/${path}` });
    await waitFor(phone, '~1');
  },
});

export const CASES: Case[] = [
  { name: 'first start', prepare: async () => undefined, act: (start) => waitFor(start(), 'Bun venit') },
  restart(ELENA),
  restart(ANDREI),
  restart(GABRIELA),
  ...open('BillingScreen', ANA, '142.50'),
  ...open('TopUpDashboardScreen', ELENA, 'Servicii active'),
  ...open('ProductListingScreen', ANDREI, 'Zefir Brisa 7'),
  openLongList('topUpOffersTab', ELENA, 200),
  openLongList('topUpHistoryTab', ELENA, 300),
  openLongList('roaming-travelling/jp', ANDREI, 100),
  type('SearchProductsScreen', ELENA),
  type('PersonalDataScreen', ELENA),
  type('CollectShippingAddressScreen', ANDREI),
  type('QuoFlexCollectDataScreen', ELENA),
];
