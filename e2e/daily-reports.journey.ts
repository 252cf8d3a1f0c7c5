/*
 * Follows a cashier at a terminal from the home page to the daily report, through a print that is
 * refused and one that succeeds, and then ends the session to see the report vanish. The counts of
 * requests build on each other, so the steps cannot change places.
 */
import { expect, it } from 'vitest';
import { wait } from './kiosk';
import { visitor } from './visitor';

it("leads from a cashier's home page to the report of a day, which is printed with what was asked for", async () => {
  const { page, sandbox } = await visitor('/br/?machine=sellpoint-1', {
    edition: 'terminal',
    size: '1080x1920',
    user: 'camila',
  });
  await page.getByRole('link', { name: 'relatórios diários' }).click();
  const print = page.getByRole('button', { name: 'imprimir período' });
  const show = page.getByRole('button', { name: 'exibir período' });
  await show.waitFor();
  expect(await print.count()).toBe(0);
  await show.click();
  await page.getByRole('table', { name: 'Total' }).getByRole('row', { name: 'diferença 0.00 BRL' }).waitFor();

  const report = '/op/classic/_api/v1/betslip/locations-cashier/daily-report/';
  await sandbox.post('answers', { address: report, status: 503 });
  await print.click();
  // Showing the report was the first request, and the print that is answered with 503 is the
  // second.
  await expect.poll(() => sandbox.countRequests(report)).toBe(2);
  const printed = () => page.evaluate(() => window.scriptedTerminal!.printed.length);
  // Each look presses again until one page is printed. The count of three below then proves that
  // only one of these presses asked for the report.
  await expect.poll(async () => (await print.click(), printed()), wait).toBe(1);
  expect(await sandbox.countRequests(report)).toBe(3);

  // The shop's money is nothing for its customers.
  await page.context().setOffline(true);
  // The session ends while the page is offline, so the page can learn of it only after it is
  // connected again.
  await sandbox.delete('accounts/camila/session');
  await page.context().setOffline(false);
  await page.locator('.header').getByRole('button', { name: 'log in' }).waitFor();
  await page.getByRole('table', { name: 'Total' }).waitFor({ state: 'detached' });
});
