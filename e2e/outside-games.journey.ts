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

  await sandbox.post('answers', { address: START, status: 500, times: 2 });
  await signOut(page);
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/apostas-no-jogador/7'));
  const retry = page.getByRole('main').getByRole('button', { name: 'Tentar novamente' });
  await retry.waitFor();
  expect(await page.locator('provider-frame').count()).toBe(0);
  await retry.click();
  await retry.waitFor({ state: 'detached' });
  await page.getByRole('main').getByRole('button', { name: 'Tentar novamente' }).click();
  await game.getByText('Olá, visitante!').waitFor();
});
