import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page, test } from '@playwright/test';
import { pages } from '../../sandbox/gallery/pages';
import { emulateAndroidPhone, findButtonsUnderSystemBar } from './androidPhone';
import { startAs } from './sandbox';
import { clickUntilVisible } from './touch';

type OpenScreen = (page: Page) => Promise<unknown>;

async function openOrderSummary(page: Page) {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await page.getByRole('button', { name: 'Telefoane la prețuri speciale' }).click();
  await page.getByText('Zefir Brisa 7').click();
  for (const name of ['Reinnoiesc abonamentul', 'Continuă', 'Confirmă datele'])
    await page.getByRole('button', { name }).click();
  await page.getByText('Expiră pe').waitFor();
}

/** What customers see: a line for each new screen. */
const SCREENS: Record<string, OpenScreen> = {
  'account of a prepaid customer': async (page) => {
    await startAs(page, 'elena', 'TopUpDashboardScreen');
    await page.getByText('Servicii active').waitFor();
  },
  'account on the Flex plan': async (page) => {
    await startAs(page, 'irina', 'TopUpDashboardScreen');
    await page.getByRole('button', { name: 'Reactivează oferta' }).waitFor();
  },
  'recharges of a prepaid customer': async (page) => {
    await startAs(page, 'elena', 'TopUpDashboardScreen');
    await page.getByRole('tab', { name: 'Istoric' }).click();
    await page.getByText('Istoric și operațiuni credit').waitFor();
  },
  'bills of a cable customer': (page) => startAs(page, 'ana', 'BillingScreen'),
  'details of a bill': async (page) => {
    await startAs(page, 'ana', 'BillingScreen');
    await page.getByText('Detalii').click();
    await page.getByText('Cod Client').waitFor();
  },
  cart: async (page) => {
    await startAs(page, 'andrei', 'ProductListingScreen');
    await page.getByText('Zefir Brisa 7').click();
    await page.getByRole('button', { name: 'Adaugă în coș' }).click();
    await page.getByText('Sumar comandă').waitFor();
  },
  'change of number': async (page) => {
    await startAs(page, 'elena', 'ChangeYourNumberScreen');
    await page.getByRole('radio', { name: 'Silver' }).click();
    await page.getByRole('radio', { name: '0722334455' }).click();
  },
  'diverted and barred calls': async (page) => {
    await startAs(page, 'elena', 'VoLTEScreen');
    await page.getByText('Întotdeauna').waitFor();
  },
  'credit in advance': async (page) => {
    await startAs(page, 'elena', 'OfferInAdvanceScreen');
    await page.getByRole('button', { name: 'Află mai multe' }).click();
    await page.getByText('Nu ai credit în avans de returnat').waitFor();
  },
  'dashboard of a cable customer': (page) => startAs(page, 'ana'),
  'dashboard of a prepaid customer': (page) => startAs(page, 'elena'),
  'dashboard without a password': (page) => startAs(page, 'dan'),
  'dashboard of no customer': (page) => startAs(page, 'vlad'),
  'form for a defective phone': async (page) => {
    await startAs(page, 'elena', 'RequireServiceScreen');
    await page.getByText('Alege producator').waitFor();
  },
  'delivery of a Flex order': (page) => startAs(page, 'andrei', 'QuoFlexDeliveryScreen'),
  'number of another operator for Flex': (page) => startAs(page, 'vlad', 'QuoFlexPortInDataScreen'),
  'how a number comes to Flex': (page) => startAs(page, 'vlad', 'QuoFlexPortInInfoScreen'),
  'who brings a number to Flex': (page) => startAs(page, 'vlad', 'QuoFlexCollectDataScreen'),
  'change to another Flex plan': async (page) => {
    await startAs(page, 'irina', 'TopUpDashboardScreen');
    await page.getByRole('tab', { name: 'Flex și oferte' }).click();
    const change = page.getByRole('button', { name: 'Activează Flex 12' });
    await clickUntilVisible(page.getByRole('button', { name: /^Flex 12/ }), change);
    await change.click();
    await page.getByRole('button', { name: 'Activează oferta' }).waitFor();
  },
  'Flex plans': (page) => startAs(page, 'vlad', 'QuoFlexListScreen'),
  'delivery of an order': (page) => startAs(page, 'andrei', 'CollectShippingAddressScreen'),
  'personal data of a buyer': (page) => startAs(page, 'vlad', 'VettingScreen'),
  'summary of an order': openOrderSummary,
  'summary of a Flex order': async (page) => {
    await startAs(page, 'andrei', 'QuoFlexListScreen');
    await page.getByText('Flex 9').click();
    for (const screen of ['Coșul meu', 'Adresa de livrare SIM', 'Sumar comandă']) {
      await page.getByRole('button', { name: 'Continuă' }).last().click();
      await page.getByText(screen, { exact: true }).waitFor();
    }
  },
  'later day to pay by': (page) => startAs(page, 'andrei', 'PaymentAgreementScreen'),
  'registration of a prepaid card': (page) => startAs(page, 'elena', 'PrepaidStartScreen'),
  'registration by hand': (page) => startAs(page, 'elena', 'PersonalDataScreen'),
  'registration of another number': (page) => startAs(page, 'elena', 'EnrollNewPhoneNumberScreen'),
  'list of phones': (page) => startAs(page, 'andrei', 'ProductListingScreen'),
  'page of a phone': async (page) => {
    await startAs(page, 'andrei', 'ProductListingScreen');
    await page.getByText('Zefir Brisa 7').click();
    await expect(page.getByText('Mai multe informații')).toBeVisible();
  },
  'plan without a phone': async (page) => {
    await startAs(page, 'andrei', 'EshopDashboardScreen');
    await page.getByText('Telefoane la prețuri speciale').waitFor();
    await page.getByRole('button', { name: 'Abonamente' }).click();
    await page.getByRole('button', { name: 'Total 24' }).click();
    await page.getByText('Vreau numar nou').waitFor();
  },
  router: async (page) => {
    await startAs(page, 'andrei', 'EshopDashboardScreen');
    await page.getByRole('button', { name: 'Accesorii' }).click();
    await page.getByText('Net Mobil 100').waitFor();
  },
  'new SIM card': async (page) => {
    await startAs(page, 'elena', 'SimReplacementScreen');
    await page.getByText('48120377').waitFor();
  },
  roaming: (page) => startAs(page, 'andrei', 'RoamingScreen'),
  'roaming in a country': async (page) => {
    await startAs(page, 'andrei', 'RoamingScreen');
    await page.getByRole('button', { name: 'Unde mergi?' }).click();
    await page.getByText('Turcia').click();
    await expect(page.getByText('Pachet Vecini')).toBeVisible();
  },
  'search for a phone': (page) => startAs(page, 'andrei', 'SearchProductsScreen'),
  shop: (page) => startAs(page, 'andrei', 'EshopDashboardScreen'),
  television: async (page) => {
    await startAs(page, 'ana', 'QuorvelTvScreen');
    await page.getByText('Telefonul Anei').waitFor();
  },
  'options for television': async (page) => {
    await startAs(page, 'andrei', 'AvailableQtvOptionsScreen');
    await page.getByText('Film Premium').waitFor();
  },
};

const openTray = async (page: Page) => {
  await startAs(page, 'gabriela');
  await page.getByRole('button', { name: 'Servicii', exact: true }).click();
};

/** On a page of the gallery, by the button that opens it. */
const openDialog = (part: string, button: string) => async (page: Page) => {
  await page.goto(`/gallery#${part}`);
  await page.getByRole('button', { name: button, exact: true }).first().click();
  // Wait until it has risen and covers the page: else the page would be looked at too.
  await expect(page.getByRole('dialog').getByText(/\S/).first()).toBeInViewport();
};
const DIALOGS: Record<string, OpenScreen> = {
  tray: openTray,
  announcement: openDialog('FoundationScreens', 'Overlay: centered'),
  'filters of phones': async (page) => {
    await startAs(page, 'andrei', 'ProductListingScreen');
    await page.getByText('Filtrează:').click();
    await page.getByRole('button', { name: 'Producator' }).click();
  },
  'frequently asked questions': async (page) => {
    await startAs(page, 'mihai');
    await page.getByTestId('trayKiru').click();
    await page.getByText('Cum îmi fac un cont?').waitFor();
  },
  'list of countries': async (page) => {
    await startAs(page, 'elena', 'RoamingScreen');
    await page.getByRole('button', { name: 'Unde mergi?' }).click();
    await expect(page.getByText('Austria')).toBeVisible();
  },
  'later day that can’t be had': (page) => startAs(page, 'dan', 'PaymentAgreementScreen'),
  'list of television services': async (page) => {
    await startAs(page, 'andrei', 'QuorvelTvScreen');
    await page.getByText('TVPM-0104-BUC').waitFor();
  },
  'document to register with': async (page) => {
    await startAs(page, 'elena', 'PrepaidStartScreen');
    await page.getByRole('button', { name: 'Continuă' }).click();
    await expect(page.getByText('Selectează document')).toBeVisible();
  },
  'list of counties': openDialog('Lists', 'Județ, Alege județ'),
  'payment of an order': async (page) => {
    await openOrderSummary(page);
    await page.getByRole('button', { name: 'modifică' }).last().click();
  },
  'payment of a bill': openDialog('BillPayment', 'CheckOut'),
  'payment of a bill that failed': openDialog('BillPayment', 'FailurePayment'),
  'sheet with a field': openDialog('Sheets', 'With a field'),
  'sheet that scrolls': openDialog('Sheets', 'Tall'),
  'sheet without a title': openDialog('Sheets', 'Whole screen'),
  'top-up': openDialog('TopUp', 'topUp'),
  'top-up for somebody else': openDialog('TopUp', 'topUpFAF'),
  'top-up that was paid': openDialog('TopUp', 'topUpSuccess'),
};

const PAGES = Object.fromEntries(
  Object.keys(pages).map((name): [string, OpenScreen] => [`gallery: ${name}`, (page) => page.goto(`/gallery#${name}`)]),
);

const HINTS_OF_ADDRESS = [
  'delivery of a Flex order',
  'delivery of an order',
  'form for a defective phone',
  'list of counties',
  'number of another operator for Flex',
  'personal data of a buyer',
  'who brings a number to Flex',
];
const RED_HEADERS = [
  'delivery of an order',
  'diverted and barred calls',
  'document to register with',
  'gallery: Frame',
  'personal data of a buyer',
  'registration by hand',
  'registration of a prepaid card',
  'registration of another number',
];

/** Paler than a text should be, but so the brand wants it in these places. */
const BRAND_COLOURS: Record<string, string[] | undefined> = {
  '#cccccc on #ffffff': HINTS_OF_ADDRESS,
  '#ffffff on #fd0200': RED_HEADERS,
  '#e60000 on #f4f4f4': ['gallery: FoundationControls', 'gallery: FoundationForms'],
  '#999999 on #ffffff': ['gallery: Billing', 'payment of a bill that failed'], // years beside a chart, also behind a low sheet
  // The kinds of a number, in their metals.
  '#cd7f32 on #ffffff': ['change of number'],
  '#868686 on #ffffff': ['change of number'],
  '#ffb21a on #ffffff': ['change of number'],
  '#c8e1e5 on #fafafa': ['gallery: TopUp'], // rows of the wheel that are far from the chosen one
};

for (const [name, open] of Object.entries({ ...SCREENS, ...DIALOGS, ...PAGES }))
  test(`nobody is kept out: ${name}`, async ({ page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await emulateAndroidPhone(page);
    await open(page);
    await page.waitForLoadState('networkidle');
    const { violations } = await new AxeBuilder({ page }).analyze();
    const faults = violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) =>
        nodes
          .filter(({ any: [why] }) => !BRAND_COLOURS[`${why?.data?.fgColor} on ${why?.data?.bgColor}`]?.includes(name))
          .map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
      );
    expect(faults).toEqual([]);
    if (!(name in PAGES)) expect(await findButtonsUnderSystemBar(page)).toEqual([]);
  });
