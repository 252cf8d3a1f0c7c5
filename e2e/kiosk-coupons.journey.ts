/*
 * Checks what comes out of the machine's printer for bets, stored betslips and withdrawals. The
 * scripted terminal collects the pictures in `window.scriptedTerminal.printed`; `expectCodes`
 * waits for the right number of them and reads the codes back from the images. The list lives in
 * the page, so a reload starts it empty, and a test counts only what was printed since. Requests
 * to `ACKNOWLEDGED` show when the operator is told that a coupon is out.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { bet, kiosk, wait } from './kiosk';
import { readCodes } from './printed-codes';

const ACKNOWLEDGED = '/op/betslips/unprinted/';

async function pick(page: Page, count = 1): Promise<void> {
  // Rows without open odds are passed over, and each pick comes from a match of its own.
  const matches = page.locator('match-row').filter({ has: page.locator('button.odds:enabled') });
  for (let index = 0; index < count; index++) {
    await matches.nth(index).locator('button.odds:enabled').first().click();
  }
}

function printed(page: Page): Promise<readonly string[]> {
  return page.evaluate(() => window.scriptedTerminal!.printed);
}

async function expectCodes(page: Page, codes: readonly string[]): Promise<void> {
  // Reading codes waits until the number is right, so a list that is still growing isn't compared.
  await expect.poll(async () => (await printed(page)).length, wait).toBe(codes.length);
  expect(await readCodes(page, await printed(page))).toEqual(codes);
}

it('keeps the coupon of a bet until there is paper, and tells the operator only then', async () => {
  const machine = await kiosk();
  const { page, sandbox } = machine;
  // Set before the bet, so that its first printing already fails.
  await page.evaluate(() => (window.scriptedTerminal!.failures.printer = 'Sem papel'));
  await pick(page);
  await bet(machine);
  await page.getByText('Sem papel').waitFor();
  expect([(await printed(page)).length, await sandbox.countRequests(ACKNOWLEDGED)]).toEqual([0, 0]);

  // Nothing is clicked after this: the page has to try again by itself.
  await page.evaluate(() => delete window.scriptedTerminal!.failures.printer);
  await expectCodes(page, ['#K0000990001']);
  await expect.poll(() => sandbox.countRequests(ACKNOWLEDGED), wait).toBe(1);
});

it('prints a shorter coupon with the same code when the printer refuses the whole one', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await page.evaluate(() => {
    const print = window.TerminalPrint!;
    window.TerminalPrint = (picture) => {
      // The real function is put back first, so only one printing fails. It is still called before
      // the throw, which keeps the refused picture for comparing heights and explains why two
      // codes are expected.
      window.TerminalPrint = print;
      print(picture);
      throw 'Printout is too big';
    };
  });
  // Four picks make the coupon long enough to have something to shorten.
  await pick(page, 4);
  await bet(machine);
  await expectCodes(page, ['#K0000990001', '#K0000990001']);
  // A missing picture counts as height 0, and since 0 is not less than 0 the comparison below
  // would then fail.
  const [whole = 0, short = 0] = await page.evaluate(() =>
    Promise.all(
      window.scriptedTerminal!.printed.map(async (picture) => {
        const image = Object.assign(new Image(), { src: picture });
        // The height is only known once the image has loaded.
        await image.decode();
        return image.height;
      }),
    ),
  );
  expect(short).toBeLessThan(whole);
});

it('prints a bet once, though the betslip, the list of unprinted ones and the socket all bring it', async () => {
  const machine = await kiosk();
  const { page, sandbox } = machine;
  // The first two acknowledgements are lost before the operator has carried them out, so the bet
  // stays on its list of unprinted ones.
  await sandbox.post('answers', { address: ACKNOWLEDGED, carriedOut: 'never', cut: 0, times: 2 });
  await pick(page);
  await bet(machine);
  await expectCodes(page, ['#K0000990001']);
  await page.evaluate(async () => {
    const headers = { 'content-type': 'application/json', 'accept-language': 'pt', 'content-language': 'pt' };
    // Takes the bet from the operator's own list and sends it back as a user event, so the page
    // hears of the same bet by another way.
    const [data] = await (await fetch('/op/betslips/details/unprinted', { headers })).json();
    await fetch('/sandbox/user-events', { method: 'POST', headers, body: JSON.stringify({ data }) });
  });
  // The operator hasn't heard of it, and names it again.
  await expect.poll(() => sandbox.countRequests(ACKNOWLEDGED), wait).toBe(3);
  // Two lost acknowledgements and a third that arrives still leave a single picture.
  expect((await printed(page)).length).toBe(1);
});

it('prints the bet whose answer was lost', async () => {
  const machine = await kiosk();
  const { page, sandbox } = machine;
  // `exact` is needed because other addresses, such as the one for unprinted bets, begin the same
  // way.
  const placement = { address: '/op/betslips/', exact: true, method: 'POST' };
  await sandbox.post('answers', { ...placement, carriedOut: 'first', cut: 0 });
  await pick(page);
  await bet(machine);
  await expectCodes(page, ['#K0000990001']);
  // One stake only: the page found the bet again and didn't place it a second time.
  expect(await machine.bookings()).toEqual(['stake 20', 'deposit 20']);
});

it('prints a betslip without placing it, under the number that it is stored with', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await pick(page, 2);
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  // Listening starts before the click, or a quick answer could slip past.
  const stored = page.waitForResponse((answer) => answer.url().endsWith('/op/betslips/cache/'));
  await page.getByRole('button', { name: 'imprimir sem apostar' }).click();
  const { id, cache_id } = await (await stored).json();
  await page.getByText('Leve o cupom ao caixa para apostar.').waitFor();
  // `cache_id` is used only where `id` is null or absent.
  await expectCodes(page, [id ?? cache_id]);
  expect(await machine.bookings()).toEqual([]);
});

it('prints the voucher for the money that is taken out once there is paper, also on a page that was loaded anew', async () => {
  const machine = await kiosk();
  const { page, money } = machine;
  // The code differs from voucher to voucher, so only its form is checked: an exclamation mark and
  // eleven capitals or digits.
  const voucher = [expect.stringMatching(/^![A-Z0-9]{11}$/)];
  const withdrawWithoutPaper = async () => {
    await machine.insert(50);
    await expect.poll(() => money.innerText(), wait).toContain('50.00');
    await page.evaluate(() => (window.scriptedTerminal!.failures.printer = 'Sem papel'));
    await money.click();
    await page.getByText('Sem papel').waitFor();
  };
  await withdrawWithoutPaper();
  await page.evaluate(() => delete window.scriptedTerminal!.failures.printer);
  await expectCodes(page, voucher);

  await withdrawWithoutPaper();
  // The voucher has to outlast the page, and the new page starts without the printer's failure.
  await page.reload();
  await expectCodes(page, voucher);
  await page.reload();
  // Waiting for new money shows that the page is at work again; an empty list right after the
  // reload would prove nothing.
  await machine.insert(10);
  await expect.poll(() => money.innerText(), wait).toContain('10.00');
  expect(await printed(page)).toEqual([]);
});
