/*
 * Checks the pages of text that the operator's editors fill: that they are found by two addresses,
 * that code inside the texts does not run, and what shows when a text fails or is empty. It also
 * covers pages that belong to one edition. The journeys put texts and failures into the sandbox
 * before the page that needs them is loaded, then read what the visitor sees. The table of pages
 * serves the first journey, which runs once without an edition and once with the headless one.
 */
import { address, visitor } from './visitor';

/**
 * The router is sent to the first address, and the address bar must end at the second. The fourth
 * entry is there where the headless edition shows other words: for '/br/faq' it is looked up by
 * 'Como crio uma conta?', while '/br/fame-mma-uk' has three entries, so both editions look for
 * 'Noite das lutas'.
 */
const pages: readonly [english: string, path: string, text: string, headlessText?: string][] = [
  ['/br/about-us', '/br/sobre-nos/', 'Feita em Porto Areia', 'Sobre a Korvano'],
  ['/br/faq', '/br/perguntas frequentes/', 'Quem pode criar uma conta?', 'Como crio uma conta?'],
  ['/br/privacy-policy', '/br/politica-de-privacidade/', 'Por quanto tempo', 'Guardamos somente os dados'],
  ['/br/data-protection-information', '/br/informacoes-protecao-dados/', 'O que você pode pedir'],
  ['/br/site-map', '/br/mapa-do-site/', 'Pré-jogos', 'Início'],
  ['/br/terms-and-conditions-amendments', '/br/termos-e-condicoes/alteracoes/', '72 horas'],
  [
    '/br/terms-and-conditions',
    '/br/termos-e-condicoes/principal/',
    'Erros evidentes',
    'Cada pessoa pode ter uma única',
  ],
  ['/br/cashout', '/br/cashout/', 'Quando não há oferta', 'O valor muda com o jogo'],
  ['/br/how-to-play', '/br/como-jogar/', 'Escolha as odds', 'How to play?'],
  ['/br/welcome-pack-korvano', '/br/pacote-de-boasvindas-korvano/', 'Receba o dobro'],
  ['/br/welcome-bonus-esport', '/br/bonus-de-boas-vindas-esport/', 'Bônus para e-sports'],
  ['/br/fame-mma', '/br/fame-mma/', 'Noite das lutas', 'miau miau'],
  ['/br/fame-mma-uk', '/br/fame-mma-uk/', 'Noite das lutas'],
  ['/br/vanarama-league', '/br/vanarama-national-league/', 'Próximos jogos', 'miau miau'],
  ['/br/article/cinco-equipes', '/br/artigo/cinco-equipes/', '1 min de leitura'],
  ['/br/kr-locations', '/br/localidades-da-kr/', 'ul. Jasna 4'],
  ['/br/super-fan', '/br/super-fa/', 'Página do superfã'],
  ['/br/download-mobile-app', '/br/download-app-dispositivos-moveis/', 'A Korvano no seu celular'],
  ['/br/help', '/br/ajuda/', 'Quanto tempo demora um saque?', 'Respondemos todos os dias'],
];

it.each([undefined, 'headless'])('shows the pages of the operator by both of their addresses (%s)', async (edition) => {
  const { page } = await visitor('/br/ajuda/', { edition });
  // The heading shows that the app has started; the loop calls a function that the app puts on the
  // window.
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  for (const [english, path, text, headlessText = text] of pages) {
    // Moves inside the running app, without a reload, so a page must also replace what the one
    // before it showed.
    await page.evaluate((to) => Reflect.get(window, 'ngRouterNavigateByUrl')(to), english);
    // A text may occur more than once on its page, and waiting for a locator with several matches
    // would throw without first().
    await page
      .getByRole('main')
      .getByText(edition ? headlessText : text)
      .first()
      .waitFor();
    // Polled, since the address may change later than the text appears.
    await expect.poll(() => address(page)).toBe(path);
  }
});

it("runs nothing that hides in the editors' texts, and keeps their style", async () => {
  const { page, sandbox } = await visitor();
  // Four ways to run code, by a script, a failing image, a link and a frame, would set the title
  // to x1, x2, x3 or x4. One look for a title that begins with x therefore covers them all, and
  // the number tells which one ran.
  const text =
    '<style>.sello { letter-spacing: 7px }</style><p class="sello">Texto intacto</p>' +
    '<script>document.title = "x1"</script><img src="x:" onerror="document.title = \'x2\'">' +
    '<a href="javascript:document.title = \'x3\'">Link</a><iframe src="javascript:parent.document.title = \'x4\'"></iframe>';
  await sandbox.put('content/mobile-regulations', [{ title: 'Conta', content: text }]);
  await sandbox.put('content/mobile-about-us', [{ content: text }]);

  await page.goto('/br/sobre-nos/');
  await page.getByText('Texto intacto').waitFor();
  // The address of the link could run its code just on a click, so the text being shown would
  // prove nothing about it.
  await page.getByRole('main').getByText('Link').click();
  expect(await page.title()).not.toMatch(/^x/);

  await page.goto('/br/termos-e-condicoes/principal/');
  const shown = page.getByText('Texto intacto');
  // A spacing of 7px can hardly come from the app's own style, so it shows that the editors' style
  // element took effect.
  await expect.poll(() => shown.evaluate((element) => getComputedStyle(element).letterSpacing)).toBe('7px');
  await page.getByRole('main').getByText('Link').click();
  expect(await page.title()).not.toMatch(/^x/);
  expect(await page.locator('main iframe').count()).toBe(0);
});

it('offers another try when the texts fail, and says when there are none', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('content/mobile-faq', []);
  // The failure stands before the empty list, so the first load shows the error and the second try
  // reaches the list. The two must not look alike to the reader.
  await sandbox.post('answers', { address: '/op/content/br/json/mobile-faq.json', status: 502 });
  await page.goto('/br/perguntas frequentes/');
  await page.getByText('Não foi possível carregar.').waitFor();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await page.getByText('Não há descrição').waitFor();
});

it("fits a page's buttons to whoever looks at it, as soon as somebody signs in", async () => {
  const { page } = await visitor('/br/sobre-nos/', { edition: 'headless' });
  await page.getByRole('button', { name: 'Criar conta' }).waitFor();
  // Signs in from the header without leaving the page, so the button within the text has to change
  // from 'Criar conta' to 'Ver os jogos' in place.
  await page.locator('.header').getByRole('button', { name: 'log in' }).click();
  await page.getByLabel('email or username').fill('marina');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Ver os jogos' }).click();
  await page.waitForURL('/br/ao vivo/');
});

it('hands the outside pages what they need, and leads home where they are not offered', async () => {
  const { page, origin } = await visitor('/br/lp/verao', { edition: 'headless' });
  await page.getByText('el-sb-cms-site-configurable-smart verao').waitFor();
  await page.goto('/br/pickem');
  await page.getByText('Entre para dar os seus palpites.').waitFor();
  await page.getByRole('button', { name: 'Jogar' }).click();
  await page.getByRole('dialog', { name: 'Login' }).waitFor();

  // The same host without its prefix, which serves the other edition. Two of the addresses below
  // have just been shown in the headless one, so it is the edition that decides there.
  const others = origin.replace('headless.', '');
  for (const path of ['/br/careers', '/br/lp/verao', '/br/pickem', '/br/termos-e-condicoes/general-betting-rules']) {
    await page.goto(others + path);
    await page.waitForURL(`${others}/br/`);
  }
  // A section of the terms that is not known leads home in the headless edition as well.
  await page.goto(`${origin}/br/termos-e-condicoes/bônus`);
  await page.waitForURL(`${origin}/br/`);
});
