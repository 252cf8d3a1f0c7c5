/*
 * Checks games that come from outside, either in a frame or through a script: whom they greet,
 * what happens when they can't start, and what shows while they load. Failures are arranged in the
 * sandbox before the step that meets them, at `START` or at the script's address. The game itself
 * tells who is playing, so its greeting shows whether it was started anew after a sign-in or
 * sign-out.
 */
import { signInByPassword, signOut } from './sign-in-dialog';
import { visitor } from './visitor';

const START = '/op/wallet/games/start/';

it('shows the bets on single players to whoever is signed in, and to nobody else', async () => {
  const { page, sandbox } = await visitor('/br/player-bets/');
  const game = page.frameLocator('provider-frame iframe');
  await game.getByText('Olá, visitante!').waitFor();
  await game.getByRole('button', { name: 'Entrar' }).click();
  await signInByPassword(page, 'marina');
  await game.getByText('Olá, Marina!').waitFor();

  await sandbox.post('answers', { address: START, status: 500 });
  await signOut(page);
  // `Reflect.get` reaches a global that the types don't declare. It moves within the running app,
  // so a frame left over from Marina would survive and be counted below.
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/apostas-no-jogador/7'));
  const retry = page.getByRole('main').getByRole('button', { name: 'Tentar novamente' });
  await retry.waitFor();
  expect(await page.locator('provider-frame').count()).toBe(0);
  await retry.click();
  await game.getByText('Olá, visitante!').waitFor();
});

it('runs the game of an outside script for each user anew, and says when it is out of reach', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: START, status: 500, times: 2 });
  await sandbox.post('answers', { address: '/op/providers/bet-on-action.js', status: 500 });
  await page.goto('/br/bet-on-action/');
  await page.waitForURL('/br/bet-on-action/real/');
  const main = page.getByRole('main');
  // Two failed starts and a failed script lie in the way, and how many presses they take isn't
  // fixed. Each round presses the button if it can be had within half a second, goes on if not,
  // and ends when the game shows.
  await expect
    .poll(async () => {
      await main
        .getByRole('button', { name: 'Tentar novamente' })
        .click({ timeout: 500 })
        .catch(() => undefined);
      return main.getByText('Entre para jogar').count();
    })
    .toBe(1);
  await main.getByRole('button', { name: 'Entrar no jogo' }).click();
  await signInByPassword(page, 'marina');
  await main.getByText('Em jogo com BRL').waitFor();
  expect(await main.getByRole('heading', { name: 'Bet on action' }).count()).toBe(1);

  const { page: other } = await visitor('/br/bet-on-action/', { edition: 'ombrix' });
  await other.getByRole('link', { name: 'Jogue agora' }).last().click();
  await other.waitForURL('/br/bet-on-action/free-to-play/');
  await other.getByText('Entre para jogar').waitFor();
});

it('says that a game loads until its script has come', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: '/op/providers/bet-on-action.js', hang: true });
  await page.goto('/br/bet-on-action/real/');
  // The container is there before the script has filled it, so it is awaited as attached and not
  // as visible.
  await page.locator('#betOnActionContainer').waitFor({ state: 'attached' });
  expect(await page.locator('bet-on-action-game preloader').count()).toBe(1);
  await sandbox.post('answers/release');
  await page.getByText('Entre para jogar').waitFor();
});

it.each([
  [undefined, 'Não há descrição'],
  ['headless', 'Escolha um jogador'],
])('tells how bets on single players work, if the editors do (%s)', async (edition, text) => {
  const { page } = await visitor('/br/apostas-no-jogador/', { edition });
  await page.getByRole('link', { name: 'Como Funciona?' }).click();
  await page.getByRole('main').getByText(text).waitFor();
});
