/*
 * Walks through the pages that present offers, articles and explanations, and checks where their
 * buttons and links lead. Content comes from the sandbox, which some tests empty or let fail to
 * see what a visitor gets instead. Addresses are compared after the page has settled on a known
 * text or heading, since a redirect may come late.
 */
import { address, visitor } from './visitor';

it('leads from each offer to the registration', async () => {
  const { page } = await visitor();
  for (const path of ['/br/pacote-de-boasvindas-korvano/', '/br/bonus-de-boas-vindas-esport/', '/br/fame-mma/']) {
    await page.goto(path);
    await page.getByRole('main').getByRole('button', { name: 'Cadastre-se' }).click();
    await page.getByRole('heading', { name: 'register' }).waitFor();
    // The registration opens over the offer: the path stays and only the fragment is added.
    expect(address(page)).toBe(`${path}#modal-register`);
  }
});

it('opens one of the texts below the welcome pack at a time', async () => {
  const { page } = await visitor('/br/pacote-de-boasvindas-korvano/');
  await page.getByRole('button', { name: 'Termos da oferta' }).click();
  await page.getByText('O bônus vale por 30 dias.').waitFor();
  await page.getByRole('button', { name: 'Perguntas' }).click();
  await page.getByText('Posso sacar o bônus?').waitFor();
  // The first text must close by itself when the second one opens.
  await page.getByText('O bônus vale por 30 dias.').waitFor({ state: 'hidden' });
});

it('explains cash-out for the page or for the phone app', async () => {
  const { page } = await visitor('/br/cashout/', { edition: 'headless' });
  await page.getByText('Abra “Apostas” na barra de baixo.').waitFor();
  await page.getByRole('button', { name: 'in mobile app' }).click();
  await page.getByText('Toque no aviso de gol.').waitFor();
  await page.getByText('Abra “Apostas” na barra de baixo.').waitFor({ state: 'detached' });
});

it("opens the league's articles among all others", async () => {
  const { page } = await visitor('/br/vanarama-league/como-ler-as-odds');
  await page.getByText('1 min de leitura').waitFor();
  // The league's address is given up for the common one for articles, with a slash at the end.
  expect(address(page)).toBe('/br/artigo/como-ler-as-odds/');
  await page.getByRole('link', { name: 'cinco equipes' }).click();
  await page.getByRole('heading', { name: 'Cinco equipes para acompanhar' }).waitFor();
  await page.getByText('1 min de leitura').waitFor();
  // This name is not the whole name of an article, so the page says that there is nothing to show.
  await page.goto('/br/artigo/Cinco-equipes');
  await page.getByText('Não há descrição').waitFor();
});

it('leads home when an offer fails, and says when there is none', async () => {
  const { page, sandbox } = await visitor();
  // An empty list is a valid answer without an offer and gives a message, whereas the 502 below
  // sends the visitor home.
  await sandbox.put('content/mobile-fame-mma', []);
  await page.goto('/br/fame-mma');
  await page.getByText('Não há descrição').waitFor();
  await sandbox.post('answers', { address: '/op/content/br/json/mobile-vanarama.json', status: 502 });
  await page.goto('/br/vanarama-league');
  await page.waitForURL('/br/');
});

it('lights up the way to the first bet when the visitor comes to it', async () => {
  const { page } = await visitor('/br/fame-mma/');
  const step = page.getByRole('link', { name: 'Fazer um depósito' });
  const colour = () => step.locator('.row__number').evaluate((number) => getComputedStyle(number).color);
  await step.waitFor();
  // Read before any scrolling, as the later colour is only judged by differing from this one.
  const atRest = await colour();
  await page.getByText('Vale a decisão oficial da noite.').scrollIntoViewIfNeeded();
  // Scrolls again at every try, because a single turn of the wheel may end too early.
  await expect
    .poll(async () => {
      // The page may still grow.
      await page.mouse.wheel(0, 2000);
      return colour();
    })
    .not.toBe(atRest);
  await step.click();
  await page.waitForURL('/br/pagamentos/depósito/');
});
