/*
 * Covers the notices that stand in front of the application or on top of it: a closed app, a lost
 * connection, and countries with rules of their own. The tests set the sandbox's configuration or
 * the user's data first and then load the page, since most of these gates are decided while it
 * loads. Where a notice shares the screen with the betslip, they also check that neither takes
 * away the presses meant for the other.
 */
import { openBetslip, pick, player, quickBet, quickStake, stakeField, typeStake } from './betslip';
import { coveredControls } from './covered-controls';
import { kiosk } from './kiosk';
import { type Match, odds, selection, subscriptions } from './match-list';
import { signIn, visitor } from './visitor';

const LOGOUT = '/op/user/user/logout/';

/**
 * Wide content for the measurement below: nine cells in one row, and a path with 99 characters and
 * no space.
 */
const hours = `<table><tr>${'<td>segunda-feira</td>'.repeat(9)}</tr></table>`;
const link = `<p>https://korvano.example/${'manutencao-'.repeat(9)}</p>`;
const notice = {
  selectedView: 'pausa',
  views: [{ name: 'pausa', content: `<h1>Voltamos às 14:00</h1>${hours}${link}` }],
};

it('shows the way to the new app in place of one that the operator has closed', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('remote-config', {
    mobile_app_access_restrictions: { enabled: true, platform: 'android', supportEmail: 'ajuda@korvano.example' },
  });
  await sandbox.put('content/mobile-app-access-restrictions-content', notice);
  await page.goto('/br/ao-vivo');
  await page.locator('.access-restriction-mode').getByText("We're changing for you!").waitFor();
  const addressOf = (name: string) => page.getByRole('link', { name }).getAttribute('href');
  expect(await addressOf('Baixar na Play Store')).toBe('https://play-store.korvano.example/');
  expect(await addressOf('Help')).toBe('mailto:ajuda@korvano.example');
  expect(await page.locator('mobile-top').count()).toBe(0);
  // Nothing goes on behind it.
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  expect(await subscriptions(sandbox)).toEqual([]);

  await sandbox.put('remote-config', { mobile_app_access_restrictions: { enabled: true, platform: 'ios' } });
  await page.reload();
  const heading = page.getByRole('heading', { name: 'Voltamos às 14:00' });
  await heading.waitFor();
  // The block around the heading has to lie within the window, and its content must not be wider
  // than the block. A table or a link that sticks out makes `scrollWidth` larger than
  // `clientWidth`.
  expect(
    await heading.locator('..').evaluate((text) => {
      const { left, right } = text.getBoundingClientRect();
      return left >= 0 && right <= innerWidth && text.scrollWidth <= text.clientWidth;
    }),
  ).toBe(true);

  // The restriction for `ios` is still enabled here. Without a notice to show, it no longer closes
  // the app.
  await sandbox.put('content/mobile-app-access-restrictions-content', {});
  await page.reload();
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).waitFor();
  expect(await page.locator('.access-restriction-mode').count()).toBe(0);
});

it('says that the connection is lost until it is back, above the closed betslip and on the open one', async () => {
  const { page, matches } = await player();
  const notice = page.getByText('Parece que a sua conexão com a Internet foi perdida');
  await pick(page, matches[0]!);
  // Its code is there from now on.
  await openBetslip(page);
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
  expect(await notice.count()).toBe(0);
  await page.context().setOffline(true);
  await notice.waitFor();
  // The stake is still checked without a connection: 0.5 is below the minimum, and the message
  // about it takes up room next to the notice. No control may end up covered by either.
  await typeStake(page, '0.5', quickStake(page));
  await quickBet(page).getByText('O valor mínimo de aposta permitido').waitFor();
  await expect.poll(() => coveredControls(page)).toEqual([]);

  // The open one covers the page, and the notice stands on it.
  await openBetslip(page);
  // A trial click goes through all checks of a real one, including whether something else would
  // catch it at that point, but presses nothing.
  await notice.click({ trial: true });
  await stakeField(page).click({ trial: true });
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();

  await page.context().setOffline(false);
  await notice.waitFor({ state: 'detached' });
  // The second round has two picks and leaves the betslip closed, so the notice appears above its
  // closed form.
  await pick(page, matches[1]!);
  await page.context().setOffline(true);
  await notice.waitFor();
  await expect.poll(() => coveredControls(page)).toEqual([]);
});

it("leaves the betslip's own notices in sight on a shop's machine", async () => {
  const { page, sandbox } = await kiosk();
  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  // With odds of 500 the possible win exceeds its limit, which brings up the betslip's own notice.
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 500 });
  await odds(page, match).filter({ hasText: '500' }).click();
  const line = page.getByText('Seu possível ganho foi excedido');
  await line.waitFor();
  await page.context().setOffline(true);
  await page.getByText('Parece que a sua conexão com a Internet foi perdida').click();
  // Only what nothing covers takes a press.
  await line.click();
});

it('points a visitor from Poland to the Polish site, once per browser session', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', {
    address: '/op/user/user/info/',
    body: { status: 'not_logged', country_ip: 'PL' },
    times: 99,
  });
  await page.goto('/br/');
  const notice = page.locator('#js-country-blockage');
  const link = notice.getByRole('link', { name: 'Go to Korvano Polska' });
  expect(await link.getAttribute('href')).toBe('https://m.korvano-pl.example');
  // The focus has to be somewhere inside the notice, where a keyboard can reach its buttons.
  await notice.locator(':focus').waitFor();
  await notice.getByRole('button', { name: 'Continue without login' }).click();
  await notice.waitFor({ state: 'hidden' });

  await page.reload();
  // The country on the body shows that the answer about the user has arrived. Only then does a
  // missing notice mean that it was held back, and not that it is still to come.
  await page.locator('body[data-country=pl]').waitFor();
  expect(await notice.isVisible()).toBe(false);
});

it('signs a user with a German account out when the page is left', async () => {
  const { page, sandbox } = await visitor();
  await signIn(page, 'marina', { country: 'DE' });
  await page.goto('/br/ajuda');
  await page.getByText('A Korvano não está disponível no país em que você está.').waitFor();
  await page.waitForURL('/br/');
  // Being led back to the home page must not sign the user out yet. Only leaving the site does,
  // and with exactly one request.
  expect(await sandbox.countRequests(LOGOUT)).toBe(0);

  await page.goto('about:blank');
  await expect.poll(() => sandbox.countRequests(LOGOUT)).toBe(1);
  await page.goto('/br/');
  await page.locator('body.sb-anonymous[data-country=br]').waitFor();
  expect(await page.locator('#js-country-blockage').isVisible()).toBe(false);
});
