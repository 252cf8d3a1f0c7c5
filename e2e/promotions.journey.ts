/*
 * Follows promotions from the lists to their own pages, for guests and for signed-in users, in the
 * default edition and in the headless one. The helpers at the top find a promotion by its heading
 * and move within the running app without a reload. Tests about contents or failures first put a
 * list or order an answer in the sandbox and then open the page, because the list is asked for on
 * loading. Several journeys go back through the history afterwards, which shows whether a redirect
 * left an entry of its own behind.
 */
import type { Page } from 'playwright-core';
import { openSignIn, signInByPassword, signOut } from './sign-in-dialog';
import { address, signIn, visitor } from './visitor';

const main = (page: Page) => page.getByRole('main');
/**
 * Takes headings of the second level within the main part, so that their texts in order are the
 * list of promotions.
 */
const promotions = (page: Page) => main(page).getByRole('heading', { level: 2 });
/** Without a reload. */
const open = (page: Page, path: string) =>
  page.evaluate((to) => Reflect.get(window, 'ngRouterNavigateByUrl')(to) as unknown, path);
const promotion = (page: Page, name: string) =>
  main(page)
    .getByRole('article')
    .filter({ has: page.getByRole('heading', { name }) });

it('shows the promotions that are meant for whoever looks, as users come and go', async () => {
  const { page } = await visitor('/br/promotions/');
  const forGuests = ['Rodada do Planalto', 'Cupom da rodada', 'Pacote de boas-vindas'];
  await expect.poll(() => promotions(page).allInnerTexts()).toEqual(forGuests);
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  // The welcome offer goes on sign-in without a reload, and with it the button to register.
  await expect.poll(() => promotions(page).allInnerTexts()).toEqual(['Rodada do Planalto', 'Cupom da rodada']);
  expect(await main(page).getByRole('button', { name: 'cadastre-se' }).count()).toBe(0);
  await signOut(page);
  // Moves inside the running app, so the list for guests must come from the sign-out itself and
  // not from a fresh start. The path is also the other name of the same list.
  await open(page, '/br/promocoes/');
  await expect.poll(() => promotions(page).allInnerTexts()).toEqual(forGuests);

  // With another country the coupon drops out as well. The reload lets the app read the user anew.
  await signIn(page, 'marina', { country_ip: 'GB' });
  await page.reload();
  await expect.poll(() => promotions(page).allInnerTexts()).toEqual(['Rodada do Planalto']);
});

it('leads from the lists to each promotion, its answers and its terms, and back, also past a blocker', async () => {
  const { page } = await visitor();
  // Behaves like an ad blocker: it stops scripts whose file name contains one of these words. A
  // file promotions.js is stopped, but promo/main.js is not, as no slash may follow the word. It
  // is set before the first visit so that it meets the app's own scripts too.
  await page.route(/(ads|banner|promo|track)[^/]*\.js$/, (route) => route.abort());
  await page.goto('/br/promocoes/');
  await promotion(page, 'Rodada do Planalto').getByRole('link').click();
  await page.getByRole('heading', { level: 1, name: 'Rodada do Planalto' }).waitFor();
  expect(address(page)).toBe('/br/promocoes/rodada-do-planalto/');
  await page.getByText('Uma aposta por cliente e rodada.').waitFor();
  const answer = page.getByText('os outros contam');
  await page.getByRole('button', { name: 'E se um jogo for adiado?' }).click();
  await answer.waitFor();
  // The same button folds the answer up again, so it has to be found by the same name in both
  // states.
  await page.getByRole('button', { name: 'E se um jogo for adiado?' }).click();
  await answer.waitFor({ state: 'hidden' });
  expect(await page.locator('mobile-bottom').isVisible()).toBe(false);

  await page.goBack();
  await page.getByRole('link', { name: 'concluído' }).click();
  await promotion(page, 'Dobro no tênis').waitFor();
  // A phone shrinks the page when anything stands beyond its edge.
  expect(await page.evaluate(() => window.innerWidth)).toBe(page.viewportSize()?.width);
  await promotion(page, 'Dobro no tênis').getByRole('link').click();
  await page.getByText('foram pagos em dobro').waitFor();
  expect(address(page)).toBe('/br/promocoes/promocoes-concluidas/dobro-no-tenis/');
  await page.getByRole('button', { name: 'cadastre-se agora' }).click();
  await page.getByRole('heading', { name: 'register' }).waitFor();
});

it('shows the part of the page that the address names', async () => {
  // The window is only 500 pixels high and the paragraph 2000, so the heading starts far below
  // what can be seen.
  const { page, sandbox } = await visitor(undefined, { size: '390x500' });
  const mobileDescription = '<p style="height: 2000px">Muito texto</p><h2 id="premios">Os prêmios</h2>';
  await sandbox.put('content/mobile-promotions', [{ title: 'Maio', description: 'Maio', mobileDescription }]);
  await page.goto('/br/promocoes/maio#premios');
  // The box is measured from the top of the window, so a value under 400 means that the page has
  // scrolled. It is polled because the heading exists only after the content has loaded; until
  // then there is no box and the check is tried again.
  await expect
    .poll(async () => (await page.getByRole('heading', { name: 'Os prêmios' }).boundingBox())?.y)
    .toBeLessThan(400);
});

it('opens the page that a special promotion has, and goes back past the address that led there', async () => {
  const { page } = await visitor('/br/promocoes/');
  await promotion(page, 'Pacote de boas-vindas').getByRole('link').click();
  await page.waitForURL('/br/pacote-de-boasvindas-korvano/');
  await page.goBack();
  await promotions(page).first().waitFor();
  // The address of the promotion, with its spaces escaped, leads on to the special page.
  await open(page, '/br/promocoes/pacote%20de%20boas-vindas');
  await page.waitForURL('/br/pacote-de-boasvindas-korvano/');
  // One step back reaches the list. Had the forwarding address stayed in the history, this step
  // would land on it and be sent forward again.
  await page.goBack();
  await page.waitForURL('/br/promocoes/');
});

it('leads on from a promotion that has gone, but never out of the app', async () => {
  // No promotion is called natal, so the app follows the url parameter, which points to a page of
  // its own.
  const { page } = await visitor('/br/promocoes/natal?url=/br/ajuda');
  await page.waitForURL('/br/ajuda/');
  // The first address names a foreign site in the parameter, the second in place of the promotion,
  // with its slashes escaped. Neither may be followed: the app stays and says that there is no
  // description.
  for (const elsewhere of ['natal?url=https://outro.example/', 'https%3A%2F%2Foutro.example']) {
    await page.goto(`/br/promocoes/${elsewhere}`);
    await main(page).getByText('Não há descrição').waitFor();
  }
  // Without a parameter to follow, a promotion that has gone leads home.
  await page.goto('/br/promocoes/natal');
  await page.waitForURL('/br/');
});

it('takes part by a press on the picture of a promotion, once signed in', async () => {
  const { page } = await visitor('/br/promocoes/cupom-da-rodada/');
  const coupon = page.locator('.ipromo-on').filter({ hasText: 'Quero o cupom' });
  // As a guest the press asks for a login. The page is opened again after signing in, and the same
  // press then takes part.
  await coupon.click();
  await page.getByRole('heading', { name: 'Login' }).waitFor();
  await signIn(page, 'marina');
  await page.goto('/br/promocoes/cupom-da-rodada/');
  await coupon.click();
  await page.getByText('Você acabou de fazer seu registro na promoção com sucesso').waitFor();
});

it('takes back that a list has failed when it loads with the network', async () => {
  const { page, sandbox } = await visitor();
  // The failure is meant for the first load alone; the one after the network returns has to
  // succeed.
  await sandbox.post('answers', { address: '/op/content/br/json/mobile-promotions.json', status: 502 });
  await page.goto('/br/promocoes/');
  const again = page.getByRole('button', { name: 'Tentar novamente' });
  await again.waitFor();
  // Going offline and online again makes the app load the list by itself. Nobody presses the
  // button, and it must still disappear.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await promotions(page).first().waitFor();
  await again.waitFor({ state: 'detached' });
});

it('has another try for lists that fail, and says when they are empty', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('content/mobile-promotions', []);
  // Each visit needs its own ordered failure. The page of a single promotion must offer another
  // try too, instead of leading home as it does when the list has loaded without it.
  for (const path of ['/br/promocoes/', '/br/promocoes/natal']) {
    await sandbox.post('answers', { address: '/op/content/br/json/mobile-promotions.json', status: 502 });
    await page.goto(path);
    await page.getByRole('button', { name: 'Tentar novamente' }).waitFor();
  }
  // No failure is ordered for this visit, so the empty list itself arrives and is named as such.
  await page.goto('/br/promocoes/');
  await page.getByText('A lista está vazia').waitFor();
});

it('shows the running promotions of the headless content service', async () => {
  const { page, sandbox } = await visitor('/br/promocoes/', { edition: 'headless' });
  await expect.poll(() => promotions(page).allInnerTexts()).toEqual(['Rodada do Planalto', 'Primeira aposta em dobro']);
  await promotion(page, 'Rodada do Planalto').getByRole('link').click();
  await page.getByText('Uma aposta por rodada e por conta.').waitFor();
  await page.getByRole('button', { name: 'Ver os jogos' }).waitFor();
  // A guest who wants to take part signs in first; the dialog must be gone before the button can
  // be pressed again.
  await page.getByRole('button', { name: 'Participar' }).click();
  await signInByPassword(page, 'marina');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // After an error of the server it is not known whether the press counted, and the message says
  // just that.
  await sandbox.post('answers', { address: '/op/user/image_promotion/click_elements/', status: 500 });
  await page.getByRole('button', { name: 'Participar' }).click();
  await page.getByText('Não sabemos se você já participa.').waitFor();
  // More than one button in the dialog can match this name, and Playwright refuses to click an
  // ambiguous locator, so the last is chosen.
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).last().click();
  // The second press meets no ordered error and is confirmed, so the failed one has not blocked
  // the button.
  await page.getByRole('button', { name: 'Participar' }).click();
  await page.getByText('Você acabou de fazer seu registro na promoção com sucesso').waitFor();

  // This edition shows no list of past promotions, and its address leads home.
  await page.goto('/br/promocoes/promocoes-concluidas/');
  await page.waitForURL('/br/');
});
