/*
 * Plays virtual games that run in an iframe, and checks what passes between game, page and
 * operator. A game starts with a request to the wallet below START, so the journeys order
 * refusals, faulty answers or silence there. What the game heard is read from the text it shows,
 * and what it booked from the sandbox's accounts. Sessions, the network and the page's clock are
 * changed midway to see whether the game stays, ends or starts anew.
 */
import type { Page } from 'playwright-core';
import { comeBack } from './come-back';
import { signInByPassword } from './sign-in-dialog';
import { address, signIn, visitor } from './visitor';

const START = '/op/wallet/games/start/';
const LIST = '/br/esportes-virtuais/';
/**
 * Written as a user reads it. `address` decodes the page's address before the two are compared.
 */
const DOGS = '/br/esportes-virtuais/corrida-de-cães/--/310002/';

/**
 * The frame is looked up anew with each use, so one `game` goes on working after the iframe has
 * been replaced by another.
 */
const gameOf = (page: Page) => page.frameLocator('#master-iframe');
const openSport = (page: Page, name: string) => page.getByRole('main').getByRole('link', { name }).click();

it('runs a virtual sport that hears of the balance, sets its height and leads back to the list', async () => {
  const { page, sandbox } = await visitor(LIST, { user: 'marina' });
  await openSport(page, 'Corrida de cães');
  const game = gameOf(page);
  await game.getByText('Olá, Marina!').waitFor();
  expect(address(page)).toBe(DOGS);

  await game.getByRole('button', { name: 'Apostar' }).click();
  await game.getByText('Não foi desta vez.').waitFor();
  const bookings = () => sandbox.get<{ kind: string; balance: number }[]>('accounts/marina/bookings');
  const [booking] = await bookings();
  expect(booking).toMatchObject({ kind: 'stake' });
  // The game shows the message as plain text, so the order of the keys matters as much as the
  // balance.
  const news = game.getByText(`{"type":"balanceChanged","content":{"balance":${booking?.balance}}}`);
  await expect
    .poll(async () => {
      // Coming back is repeated until the game has heard the balance. Each time may bring another
      // message, hence "greater than 0" and not 1.
      await comeBack(page);
      return news.count();
    })
    .toBeGreaterThan(0);

  await game.getByRole('button', { name: 'Altura da janela' }).click();
  // 844 is the height of the phone that a visitor has when no size is given, 390x844.
  await game.getByText('{"action":"game.innerheight","value":844}').waitFor();
  // The same words from the page itself are none of the game's.
  await page.evaluate(() => postMessage({ action: 'game.goto.home' }, '*'));
  // That the game still takes a bet proves that the page's own message didn't close it.
  await game.getByRole('button', { name: 'Apostar' }).click();
  await expect.poll(async () => (await bookings()).length).toBeGreaterThan(1);
  await game.getByRole('button', { name: 'Sair' }).click();
  await page.waitForURL(LIST);
  await page.getByRole('link', { name: 'Tênis virtual' }).waitFor();
  // The newest booking stands first, so this is the balance after the second bet.
  const [latest] = await bookings();
  await page.locator('.header').getByText(`${latest?.balance} BRL`).waitFor({ timeout: 10_000 });
});

it('opens the first game at a desk, and goes back one game with each press', async () => {
  const { page } = await visitor('/br/ajuda/', { user: 'marina', size: '1280x800' });
  const openSection = () => page.getByRole('link', { name: 'Virtual', exact: true }).click();
  await openSection();
  const heading = (name: string) => gameOf(page).getByRole('heading', { name }).waitFor();
  await heading('Futebol virtual');
  await openSport(page, 'Corrida de cães');
  await heading('Corrida de cães');
  await openSport(page, 'Tênis virtual');
  await heading('Tênis virtual');
  const height = async () => (await page.locator('#master-iframe').boundingBox())?.height;
  // The height before the game has asked for any; the button below makes it ask for 700.
  expect(await height()).toBe(900);
  await gameOf(page).getByRole('button', { name: 'Ficar com 700' }).click();
  await expect.poll(height).toBe(700);

  await page.goBack();
  await heading('Corrida de cães');
  await page.goBack();
  await heading('Futebol virtual');
  // The first game took the place of the list in the history: help, football, dogs, tennis. So the
  // third step back already leaves the section.
  await page.goBack();
  await page.waitForURL('/br/ajuda/');

  // Once more without changing games, where a single step back must lead out.
  await openSection();
  await heading('Futebol virtual');
  await page.goBack();
  await page.waitForURL('/br/ajuda/');
});

it('tells guests at a desk how to get to the games, also when they have closed the sign-in', async () => {
  const { page } = await visitor(LIST, { edition: 'web', size: '1280x800' });
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
  await page.getByText('Faça o login para jogar').waitFor();
  await page.getByRole('main').getByRole('button', { name: 'entrar' }).click();
  await signInByPassword(page, 'marina');
  await gameOf(page).getByText('Olá, Marina!').waitFor();
});

it('ends a game with the session of its user, and begins it anew for the next one', async () => {
  const { page, sandbox } = await visitor(DOGS, { user: 'marina' });
  const game = gameOf(page);
  await game.getByText('Olá, Marina!').waitFor();
  // The last that the app asks about the user by itself: without a session it would close the game.
  await expect.poll(() => sandbox.countRequests('/op/user/inbox/me/?full')).toBe(1);
  // Only the operator forgets the session. The page still shows the game, so the next bet is what
  // runs into it.
  await sandbox.delete('accounts/marina/session');
  await game.getByRole('button', { name: 'Apostar' }).click();
  await game.getByText('A sessão terminou.').waitFor();
  await expect
    .poll(async () => {
      // The app notices the lost session when the user comes back to the page, and then takes the
      // iframe away.
      await comeBack(page);
      return page.locator('#master-iframe').count();
    })
    .toBe(0);

  await signInByPassword(page, 'rafael');
  await game.getByText('Olá, Rafael!').waitFor();
  await game.getByRole('button', { name: 'Apostar' }).click();
  await game.getByText('Não foi desta vez.').waitFor();
  expect(await sandbox.get('accounts/rafael/bookings')).toHaveLength(1);
  // Marina's press after the end of her session booked nothing, and Rafael's bet went to his
  // account alone.
  expect(await sandbox.get('accounts/marina/bookings')).toEqual([]);
});

it("keeps a machine's game open during a short loss of the network", async () => {
  const { page } = await visitor(undefined, { edition: 'terminal', size: '1080x1920' });
  await signIn(page, 'marina');
  await page.goto(DOGS);
  const game = gameOf(page);
  await game.getByRole('button', { name: 'Apostar' }).click();
  await game.getByText('Não foi desta vez.').waitFor();
  const signOut = page.locator('.header').getByRole('button', { name: 'sair' });
  await page.context().setOffline(true);
  // Waits until the app has noticed the loss; otherwise the network could be back before anything
  // was put to the test.
  await signOut.waitFor({ state: 'detached' });
  await page.context().setOffline(false);
  await signOut.waitFor();
  // The result of the earlier bet is still there. A game loaded anew would have lost it.
  expect(await game.getByText('Não foi desta vez.').count()).toBe(1);
});

it('says why there is no game, and leaves nothing of the one before', async () => {
  const { page, sandbox } = await visitor(DOGS, { user: 'marina', size: '1280x800' });
  await gameOf(page).getByText('Olá, Marina!').waitFor();
  const body = { status: 'casino_game_blocked_duo_documents_required', error_message: 'Faltam documentos.' };
  await sandbox.post('answers', { address: START, status: 406, body });
  await openSport(page, 'Tênis virtual');
  const dialog = page.getByRole('dialog', { name: 'Jogo bloqueado' });
  await dialog.getByText('Faltam documentos.').waitFor();
  await dialog.getByRole('link', { name: 'meus documentos' }).waitFor();
  // The dogs' game was running until now, so this also shows that a refused start removes the one
  // before.
  expect(await page.locator('#master-iframe').count()).toBe(0);
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await page.locator('leap-game-state').getByText('Faltam documentos.').waitFor();

  // An error and a success without content must end alike: a message, no iframe, and a button for
  // another try.
  for (const answer of [{ status: 500 }, { status: 200, body: {} }]) {
    // The reload uses up the order, so the second try gets a real answer.
    await sandbox.post('answers', { address: START, ...answer });
    await page.reload();
    await page.getByRole('dialog', { name: 'Erro' }).getByRole('button', { name: 'Fechar' }).click();
    expect(await page.locator('#master-iframe').count()).toBe(0);
    await page.getByRole('main').getByRole('button', { name: 'Tentar novamente' }).click();
    await gameOf(page).getByRole('heading', { name: 'Tênis virtual' }).waitFor();
  }
});

it('offers another try when the wallet stays silent', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // Installed before the page opens, so that the app's timers run on this clock from the start.
  await page.clock.install();
  await sandbox.post('answers', { address: START, hang: true });
  await page.goto(DOGS);
  const asked = async () => (await sandbox.get<{ count: number }>(`requests?address=${START}`)).count;
  // The request must be on its way before time is moved, or the app's waiting might not have
  // begun.
  await expect.poll(asked).toBe(1);
  // Lets 31 seconds pass for the page without spending them. The app has to give up within that
  // time.
  await page.clock.runFor(31_000);
  await page.getByRole('main').getByRole('button', { name: 'Tentar novamente' }).click();
  await gameOf(page).getByText('Olá, Marina!').waitFor();
  // One request that hung and one from the button: the app didn't ask again by itself.
  expect(await asked()).toBe(2);
});

it('opens a card game over the page, for guests once they have signed in', async () => {
  const { page, sandbox } = await visitor('/br/jogos/');
  await page.getByRole('link', { name: 'Roleta' }).click();
  await signInByPassword(page, 'marina');
  // Card games have an outlet of their own, so `gameOf` wouldn't find this frame.
  const game = page.frameLocator('virtual-game-cards-outlet iframe');
  await game.getByText('Olá, Marina!').waitFor();
  await game.getByRole('button', { name: 'Sair' }).click();
  await page.waitForURL('/br/jogos/');

  const body = { status: 'casino_game_blocked', error_message: 'Este jogo está bloqueado.' };
  // Ordered only after the first game has ended, so it meets the start of the second one.
  await sandbox.post('answers', { address: START, status: 406, body });
  await page.getByRole('link', { name: 'Dados' }).click();
  const dialog = page.getByRole('dialog', { name: 'Erro no Cartão do Jogo' });
  await dialog.getByText('Este jogo está bloqueado.').waitFor();
  await dialog.getByRole('button', { name: 'Fechar' }).last().click();
  await page.getByRole('link', { name: 'voltar', exact: true }).click();
  await page.waitForURL('/br/jogos/');
});
