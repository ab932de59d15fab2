import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page, test } from '@playwright/test';
import { ROUTE_NAMES, type RouteName } from '../../App/Navigation/routeNames';
import { pages } from '../../sandbox/gallery/pages';
import { emulateAndroidPhone, findButtonsUnderSystemBar } from './androidPhone';
import { startAs, waitForNetworkIdle } from './sandbox';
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

async function openFlexSummary(page: Page) {
  await startAs(page, 'andrei', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  for (const screen of ['Coșul meu', 'Adresa de livrare SIM', 'Sumar comandă']) {
    await page.getByRole('button', { name: 'Continuă' }).last().click();
    await page.getByText(screen, { exact: true }).waitFor();
  }
}

/** How to open a screen, unless a prepaid customer can open it directly. */
const SCREENS: Partial<Record<RouteName, OpenScreen>> = {
  AvailableQtvOptionsScreen: async (page) => {
    await startAs(page, 'andrei', 'AvailableQtvOptionsScreen');
    await page.getByText('Film Premium').waitFor();
  },
  BillingScreen: (page) => startAs(page, 'ana', 'BillingScreen'),
  ChangeYourNumberScreen: async (page) => {
    await startAs(page, 'elena', 'ChangeYourNumberScreen');
    await page.getByRole('radio', { name: 'Silver' }).click();
    await page.getByRole('radio', { name: '0722334455' }).click();
  },
  CollectShippingAddressScreen: (page) => startAs(page, 'andrei', 'CollectShippingAddressScreen'),
  DashboardScreen: (page) => startAs(page, 'ana'),
  EshopDashboardScreen: (page) => startAs(page, 'andrei', 'EshopDashboardScreen'),
  MifiScreen: async (page) => {
    await startAs(page, 'andrei', 'EshopDashboardScreen');
    await page.getByRole('button', { name: 'Accesorii' }).click();
    await page.getByText('Net Mobil 100').waitFor();
  },
  ORBBillDetailsScreen: async (page) => {
    await startAs(page, 'ana', 'BillingScreen');
    await page.getByText('Detalii').click();
    await page.getByText('Cod Client').waitFor();
  },
  OfferInAdvanceDetailsScreen: async (page) => {
    await startAs(page, 'elena', 'OfferInAdvanceScreen');
    await page.getByRole('button', { name: 'Află mai multe' }).click();
    await page.getByText('Nu ai credit în avans de returnat').waitFor();
  },
  OrderSummaryScreen: openOrderSummary,
  PaymentAgreementScreen: (page) => startAs(page, 'andrei', 'PaymentAgreementScreen'),
  ProductDetailsScreen: async (page) => {
    await startAs(page, 'andrei', 'ProductListingScreen');
    await page.getByText('Zefir Brisa 7').click();
    await expect(page.getByText('Mai multe informații')).toBeVisible();
  },
  ProductListingScreen: (page) => startAs(page, 'andrei', 'ProductListingScreen'),
  QuoFlexCollectDataScreen: (page) => startAs(page, 'vlad', 'QuoFlexCollectDataScreen'),
  QuoFlexDeliveryScreen: (page) => startAs(page, 'andrei', 'QuoFlexDeliveryScreen'),
  QuoFlexListScreen: (page) => startAs(page, 'vlad', 'QuoFlexListScreen'),
  QuoFlexOptionDetailsScreen: async (page) => {
    await startAs(page, 'irina', 'TopUpDashboardScreen');
    await page.getByRole('tab', { name: 'Flex și oferte' }).click();
    const change = page.getByRole('button', { name: 'Activează Flex 12' });
    await clickUntilVisible(page.getByRole('button', { name: /^Flex 12/ }), change);
    await change.click();
    await page.getByRole('button', { name: 'Activează oferta' }).waitFor();
  },
  QuoFlexPortInDataScreen: (page) => startAs(page, 'vlad', 'QuoFlexPortInDataScreen'),
  QuoFlexPortInInfoScreen: (page) => startAs(page, 'vlad', 'QuoFlexPortInInfoScreen'),
  QuoFlexPayWithNewCardScreen: async (page) => {
    await openFlexSummary(page);
    await page.getByRole('checkbox').click();
    await page.getByRole('button', { name: 'Activează Quorvel Flex' }).click();
    await page.frameLocator('iframe').getByText('Confirmă').waitFor();
  },
  QuoFlexSummaryScreen: openFlexSummary,
  QuorvelTvScreen: async (page) => {
    await startAs(page, 'ana', 'QuorvelTvScreen');
    await page.getByText('Telefonul Anei').waitFor();
  },
  RechargeCreditScreen: async (page) => {
    await startAs(page, 'radu', 'OfferInAdvanceScreen');
    await page.frameLocator('iframe').getByText('Plătește').waitFor(); // opens automatically, because he owes credit
  },
  RequireServiceScreen: async (page) => {
    await startAs(page, 'elena', 'RequireServiceScreen');
    await page.getByText('Alege producator').waitFor();
  },
  RoamingScreen: (page) => startAs(page, 'andrei', 'RoamingScreen'),
  SearchProductsScreen: (page) => startAs(page, 'andrei', 'SearchProductsScreen'),
  ShoppingCartScreen: async (page) => {
    await startAs(page, 'andrei', 'ProductListingScreen');
    await page.getByText('Zefir Brisa 7').click();
    await page.getByRole('button', { name: 'Reinnoiesc abonamentul' }).click();
    await page.getByText('Sumar comandă').waitFor();
  },
  SimReplacementScreen: async (page) => {
    await startAs(page, 'elena', 'SimReplacementScreen');
    await page.getByText('48120377').waitFor();
  },
  SubscriptionScreen: async (page) => {
    await startAs(page, 'andrei', 'EshopDashboardScreen');
    await page.getByText('Telefoane la prețuri speciale').waitFor();
    await page.getByRole('button', { name: 'Abonamente' }).click();
    await page.getByRole('button', { name: 'Total 24' }).click();
    await page.getByText('Vreau numar nou').waitFor();
  },
  TopUpDashboardScreen: async (page) => {
    await startAs(page, 'elena', 'TopUpDashboardScreen');
    await page.getByText('Servicii active').waitFor();
  },
  VettingScreen: (page) => startAs(page, 'vlad', 'VettingScreen'),
  VoLTEScreen: async (page) => {
    await startAs(page, 'elena', 'VoLTEScreen');
    await page.getByText('Întotdeauna').waitFor();
  },
};

const ROUTES = Object.fromEntries(
  ROUTE_NAMES.map((name): [string, OpenScreen] => [name, SCREENS[name] ?? ((page) => startAs(page, 'elena', name))]),
);

/** Further states of the screens. */
const STATES: Record<string, OpenScreen> = {
  'account on the Flex plan': async (page) => {
    await startAs(page, 'irina', 'TopUpDashboardScreen');
    await page.getByRole('button', { name: 'Reactivează oferta' }).waitFor();
  },
  'top-up history of a prepaid customer': async (page) => {
    await startAs(page, 'elena', 'TopUpDashboardScreen');
    await page.getByRole('tab', { name: 'Istoric' }).click();
    await page.getByText('Istoric și operațiuni credit').waitFor();
  },
  'dashboard of a prepaid customer': (page) => startAs(page, 'elena'),
  'dashboard without a password': (page) => startAs(page, 'dan'),
  'dashboard of a non-customer': (page) => startAs(page, 'vlad'),
  'roaming in a country': async (page) => {
    await startAs(page, 'andrei', 'RoamingScreen');
    await page.getByRole('button', { name: 'Unde mergi?' }).click();
    await page.getByText('Turcia').click();
    await expect(page.getByText('Pachet Vecini')).toBeVisible();
  },
};

const openTray = async (page: Page) => {
  await startAs(page, 'gabriela');
  await page.getByRole('button', { name: 'Servicii', exact: true }).click();
};

/** Opens a dialog with a button in the gallery. */
const openDialog = (galleryPage: string, button: string) => async (page: Page) => {
  await page.goto(`/gallery#${galleryPage}`);
  await page.getByRole('button', { name: button, exact: true }).first().click();
  // Wait until the dialog covers the page, otherwise the page behind it would be checked, too.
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
  'refused payment agreement': (page) => startAs(page, 'dan', 'PaymentAgreementScreen'),
  'list of TV services': async (page) => {
    await startAs(page, 'andrei', 'QuorvelTvScreen');
    await page.getByText('TVPM-0104-BUC').waitFor();
  },
  'choice of identity document': async (page) => {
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
  'failed bill payment': openDialog('BillPayment', 'FailurePayment'),
  'sheet with a field': openDialog('Sheets', 'With a field'),
  'sheet that scrolls': openDialog('Sheets', 'Tall'),
  'sheet without a title': openDialog('Sheets', 'Whole screen'),
  'top-up': openDialog('TopUp', 'topUp'),
  'top-up for another number': openDialog('TopUp', 'topUpFAF'),
  'completed top-up': openDialog('TopUp', 'topUpSuccess'),
};

const PAGES = Object.fromEntries(
  Object.keys(pages).map((name): [string, OpenScreen] => [`gallery: ${name}`, (page) => page.goto(`/gallery#${name}`)]),
);

const RED_HEADERS = [
  'CollectShippingAddressScreen',
  'VoLTEScreen',
  'choice of identity document',
  'gallery: Frame',
  'VettingScreen',
  'PersonalDataScreen',
  'PrepaidStartScreen',
  'EnrollNewPhoneNumberScreen',
  'ConfirmNewPhoneNumberScreen',
  'FinishRegistrationScreen',
  'ErrorScreen',
  'ScaErrorScreen',
];

/** The brand requires these colours in these places, although their contrast is too low. */
const BRAND_COLOURS: Record<string, string[] | undefined> = {
  '#ffffff on #fd0200': RED_HEADERS,
  '#bfbfbf on #ffffff': ['gallery: Lists', 'list of counties'], // a field that looks disabled but still opens
  '#e60000 on #f4f4f4': ['gallery: FoundationControls', 'gallery: FoundationForms'],
  // Bronze and silver numbers.
  '#cd7f32 on #ffffff': ['ChangeYourNumberScreen'],
  '#868686 on #ffffff': ['ChangeYourNumberScreen'],
  '#f5f5f5 on #f7f7f7': ['ValidateNewPhoneNumberScreen'], // the invisible field over the digits of a code
  '#c8e1e5 on #fafafa': ['gallery: TopUp'], // wheel rows far from the selected one
};

for (const [name, open] of Object.entries({ ...ROUTES, ...STATES, ...DIALOGS, ...PAGES }))
  test(`${name} is accessible`, async ({ page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await emulateAndroidPhone(page);
    await open(page);
    if (name in ROUTES) await expect(page).toHaveTitle(name); // the navigator sets it to the name of the open screen
    await waitForNetworkIdle(page);
    const { violations } = await new AxeBuilder({ page }).analyze();
    const faults = violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) =>
        nodes
          .filter(
            ({ any: [check] }) => !BRAND_COLOURS[`${check?.data?.fgColor} on ${check?.data?.bgColor}`]?.includes(name),
          )
          .map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
      );
    expect(faults).toEqual([]);
    if (!(name in PAGES)) expect(await findButtonsUnderSystemBar(page)).toEqual([]);
  });
