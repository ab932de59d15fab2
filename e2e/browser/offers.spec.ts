import { expect, type Page, test } from '@playwright/test';
import { startAs } from './sandbox';

const clickButton = (page: Page, name: string) => page.getByRole('button', { name }).click();

/** "8940012345678901234" as a barcode: widths of the bars and the gaps between them. */
const BARCODE_WIDTHS = '2112322121412311132221223121311131231411222121412221223121311141312212311411222331112';

/** Shows the barcode of a SIM card to the camera. */
const showSimCardToCamera = (page: Page) =>
  page.addInitScript((bars) => {
    navigator.mediaDevices.getUserMedia = async () => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 1280, height: 720 });
      const context = canvas.getContext('2d') as CanvasRenderingContext2D;
      setInterval(() => {
        context.fillStyle = 'white';
        context.fillRect(0, 0, 1280, 720);
        context.fillStyle = 'black';
        let x = 250;
        for (const [index, width] of [...bars].entries()) {
          if (index % 2 === 0) context.fillRect(x, 260, Number(width) * 5, 200);
          x += Number(width) * 5;
        }
      }, 100);
      return canvas.captureStream(10);
    };
  }, BARCODE_WIDTHS);

test('scans a new SIM card and replaces the current one', async ({ page }) => {
  await showSimCardToCamera(page);
  await startAs(page, 'elena', 'SimReplacementScreen');
  const serial = page.getByLabel('Serie SIM');
  await serial.fill('894001');
  await expect(page.getByText('Seria SIM trebuie sa contină 19 cifre')).toBeVisible();
  await clickButton(page, 'Scaneaza cartela SIM');
  await clickButton(page, 'Allow');
  await expect(serial).toHaveValue('8940012345678901234');
  await expect(page.getByText('Seria SIM trebuie sa contină 19 cifre')).toBeHidden();
  await clickButton(page, 'Modifica serie SIM');
  await expect(page.getByText('Cartela ta SIM a fost schimbată')).toBeVisible();
});

test('opens the recommended plan with its personal price', async ({ page }) => {
  await startAs(page, 'andrei');
  await page.getByTestId('DBeditorialCard').filter({ hasText: 'Total 24' }).click();
  await clickButton(page, 'Reinnoiesc abonamentul');
  await expect(page.getByText('Total', { exact: true }).locator('xpath=..')).toContainText('19 €');
});

test('only offers plans with a new number to customers who can’t renew yet', async ({ page }) => {
  await startAs(page, 'cristina', 'EshopDashboardScreen');
  await page.getByText('Telefoane la prețuri speciale').waitFor(); // the dashboard has a button with the same name
  await clickButton(page, 'Abonamente');
  await clickButton(page, 'Vezi oferta de abonamente');
  await clickButton(page, 'Activ 15');
  await expect(page.getByRole('button', { name: 'Reinnoiesc abonamentul' })).toBeHidden();
  await clickButton(page, 'Vreau numar nou');
  await expect(page.getByText('Abonament (24 luni)')).toBeVisible();
});

test('reduces the router’s price for cable customers', async ({ page }) => {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await clickButton(page, 'Accesorii');
  await expect(page.getByText('29€/avans')).toBeVisible();
  const box = page.getByRole('checkbox', { name: 'Am televiziune sau internet fix Quorvel' });
  await box.click();
  await page.getByLabel('Cod ORB').fill('5500101');
  await page.getByLabel('Nume', { exact: true }).fill('Pop');
  await page.getByLabel('Prenume').fill('Ana');
  await clickButton(page, 'Continua');
  await expect(page.getByText('0€/avans')).toBeVisible();
  await expect(box).toBeChecked();
  await clickButton(page, 'Adauga in cos');
  await expect(page.getByText('Net Mobil 100 ORB', { exact: true })).toBeVisible();
});
