/*
 * Checks that pages fit narrow phones: nothing is wider than the screen, no text or figure is cut
 * off, and no control lies under something else. The first journey fills pages with overlong
 * content, partly by taking real answers of the sandbox, stretching their values and planning them
 * as the next answers. The others enlarge text or the page, measure videos, and walk through
 * groups of further addresses with the quick bet open. Sizes are read from the laid-out page, so
 * each measurement has to wait until the content is there.
 */
import type { Locator, Page } from 'playwright-core';
import { openBetslip, pick, player, quickBet } from './betslip';
import { coveredControls } from './covered-controls';
import { row } from './match-list';
import { visitor } from './visitor';

const LONG_STATUS = 'Aguardando confirmação do banco';
const COLUMNS = ['Depósito', 'Multiplicador', 'Odds mínimas', 'Contribuição', 'Validade', 'Valor máximo'];
/**
 * Each part asks for more than the 390 pixels of the widest phone tried here: a table of six
 * headings, a video, a line that pre doesn't wrap, and a box of fixed width.
 */
const WIDE_CONTENT =
  `<h2>Bônus</h2><table><tr>${COLUMNS.map((name) => `<th>${name}</th>`).join('')}</tr></table>` +
  '<video width="560"></video>' +
  `<pre>${COLUMNS.join(' ')}</pre><div style="width: 600px">Bônus</div>`;

/** One of Marina's that can be cashed out. */
const BET = 'K0000880102';

/** Long amounts, statuses and texts, each with what shows that they are there. */
const fullPages = [
  ['/br/pagamentos/histórico?page=3', '.state-word'],
  ['/br/pagamentos/aguardando-retiradas', 'td.is-action'],
  ['/br/minhas-apostas/', '.my-bets-row'],
  [`/br/minhas-apostas/${BET}`, '.offer'],
  ['/br/configurações/caixa de entrada', 'article'],
  ['/br/configurações/caixa de entrada/7', 'article table'],
  ['/br/sobre-nos/', 'main table'],
  ['/br/termos-e-condicoes/principal', 'main table'],
  ['/br/ajuda/(modal:responsible-gaming-set-limits)', '.limits td'],
] as const;

/**
 * The keys end up in the names of the tests, and one visitor walks through all addresses of a
 * group.
 */
const otherPages = {
  'lists of matches': [
    ...['/br/ao vivo', '/br/ao vivo/multiple--', '/br/pre-jogos', '/br/pre-jogos/popular', '/br/betbuilder'],
    ...['/br/favoritos', '/br/e-sport', '/br/esportes-virtuais', '/br/jogos', '/br/resultados', '/br/estatísticas'],
  ],
  'pages of the account': [
    ...['perfil', 'editar-perfil', 'alterar-senha-e-codigo-pin', 'meus-documentos-celular', 'meus-limites'].map(
      (page) => `/br/configurações/${page}`,
    ),
    ...['/br/configurações/jogo-responsavel', '/br/configurações/autoexclusão', '/br/configurações/cupom'],
    ...['/br/pagamentos/depósito', '/br/pagamentos/saque', '/br/minha-carteira', '/br/código promocional'],
    ...['/br/meus-bonus/disponível', '/br/meus-bonus/expirado', '/br/meus-bonus/rodada grátis'],
  ],
  'pages of the house': [
    ...['/br/promocoes', '/br/pontos-kr', '/br/localidades-da-kr', '/br/ajuda', '/br/perguntas frequentes'],
    ...[
      '/br/termos-e-condicoes/principal',
      '/br/cashout',
      '/br/como-jogar',
      '/br/politica-de-privacidade',
      '/br/jogo-responsavel',
      '/br/super-fa',
    ],
  ],
  'landing pages': [
    ...['/br/download-app-dispositivos-moveis', '/br/fame-mma', '/br/clube-vip', '/br/codigo-promocional'],
    ...['/br/vanarama-national-league', '/br/pacote-de-boasvindas-korvano', '/br/bonus-de-boas-vindas-esport'],
    ...['/br/mapa-do-site', '/br/apostas-no-jogador', '/br/bet-on-action'],
  ],
};

/**
 * Changes the address inside the running app, so that what is already open, such as the quick bet,
 * stays. The promise of the router is handed back, and evaluate waits for it.
 */
const open = (page: Page, address: string) =>
  page.evaluate((to) => Reflect.get(window, 'ngRouterNavigateByUrl')(to) as unknown, address);

/** Of the page, as a phone lays it out: what is too wide takes the bars at its edges along. */
const widthOf = (page: Page) => page.evaluate(() => Math.max(document.documentElement.scrollWidth, window.innerWidth));

it('have room for long amounts, statuses and texts', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina', size: '320x640' });
  // A single word without a blank, so it can't wrap at a space.
  const title = 'Pneumoultramicroscopicossilicovulcanoconiótico';
  const message = { id: 7, title, heading: title, text: WIDE_CONTENT, created_date: '2026-01-02 10:00' };
  const limits = ['deposit', 'lost'].map((type) => ({ type, period: 'D', value: 250_000, used: 125_000 }));
  await sandbox.put('accounts/marina', {
    info: { first_name: 'Maximiliano' },
    messages: [message],
    limits: { limits },
  });
  await sandbox.put('content/mobile-about-us', [{ content: WIDE_CONTENT }]);
  await sandbox.put('content/mobile-regulations', [{ title: 'Conta', content: WIDE_CONTENT }]);
  // The requests below have relative paths and need Marina's session, so they are sent from within
  // a page of the site.
  await page.goto('/br/ajuda/');
  const payments = ['payment/rest/usertransactions/', 'payment/rest/userwithdrawals/'];
  for (const address of [...payments, 'betslips/paginated/', `betslips/details/${BET}`]) {
    const answer = await page.evaluate(async (path) => {
      const headers = { device: 'mobile', 'content-type': 'application/json', 'content-language': 'pt' };
      return (await fetch(`/op/${path}?limit=5`, { headers })).text();
    }, address);
    // The reviver meets every key at any depth, so the answer keeps its shape while the named
    // values grow, wherever they are nested.
    const body: unknown = JSON.parse(answer, (key, value: unknown) => {
      const long: Record<string, unknown> = {
        get_status_display: LONG_STATUS,
        transaction_value: '250000.00',
        count: 95,
      };
      // Only amounts other than zero grow: '20.00' becomes 123456.78, while '0.00' gives 0, so
      // that a bet without an offer doesn't gain one.
      const isAmount = ['gross', 'net', 'earlyAmount'].includes(key);
      return long[key] ?? (isAmount ? Number(value) && 123_456.78 : value);
    });
    await sandbox.post('answers', { address: `/op/${address}`, body, times: 9 });
  }

  for (const [address, content] of fullPages) {
    await open(page, address);
    await page.locator(content).first().waitFor();
    // The page stays open while it narrows, so it has to adapt to each width without being loaded
    // again.
    for (const width of [390, 360, 320]) {
      await page.setViewportSize({ width, height: 640 });
      expect(await widthOf(page), `${address} at ${width}`).toBe(width);
      // Neither the type of a bet nor an amount is cut off, or runs into the next one.
      const cells = page.locator('.my-bets-row__cell, .offer p, .limits td');
      // Both widths are rounded to whole pixels, so a difference of one is let pass: 101 in 100
      // counts as fitting, 102 as cut off.
      const cut = await cells.evaluateAll(
        (all) => all.filter((cell) => cell.scrollWidth > cell.clientWidth + 1).length,
      );
      expect(cut, `${address} at ${width}`).toBe(0);
    }
  }

  await page.goto('/br/ajuda/');
  await page.locator('.header-hamburger').click();
  const name = page.locator('.side-menu__user').getByText('Maximiliano');
  // The text needs no more width than its box has, so the long first name isn't cut off in the
  // menu.
  expect(await name.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

it('show the names of a match and what a bet wins when the page is enlarged', async () => {
  // A phone of 390x844 enlarged to 150% has this much room left: 390 / 1.5 = 260 and 844 / 1.5 =
  // 563, rounded.
  const { page } = await visitor('/br/ao vivo/', { size: '260x563' });
  const row = page.locator('match-row').first();
  const names = row.locator('.single-game-participants__entry');
  await names.first().waitFor();
  expect(await names.evaluateAll((all) => all.map((name) => name.scrollWidth - name.clientWidth))).toEqual([0, 0]);
  await row.locator('.odds:enabled').first().click();
  const win = (await quickBet(page).locator('.fast-bet__sums b').boundingBox())!;
  const button = (await quickBet(page).getByRole('button', { name: 'fazer', exact: true }).boundingBox())!;
  // The lower edge of the winnings may touch the upper edge of the button, but not pass it.
  expect(win.y + win.height).toBeLessThanOrEqual(button.y);
});

/** What doesn't stand in its own place with all its figures, or lies below something else. */
const hiddenFigures = (figures: Locator) =>
  figures.filter({ hasText: /\d/ }).evaluateAll((all) =>
    all
      .filter((element) => {
        // elementFromPoint finds nothing outside the window, so the element is brought to the
        // middle first, and at once, as a smooth scroll would still be moving when it is measured.
        element.scrollIntoView({ block: 'center', behavior: 'instant' });
        const text = document.createRange();
        // A range gives the rectangles of the text itself. Those of the element would hide that
        // its figures run over the edge.
        text.selectNodeContents(element);
        // What lies on top at the point has to be the element or something in it. Text that is
        // clipped or covered yields another element there.
        const isSeen = (x: number, y: number) => element.contains(document.elementFromPoint(x, y));
        // Tries both ends of each line of text, one pixel inwards at half height. For a line from
        // 10 to 50 with top 100 and height 20, these are (11, 110) and (49, 110).
        return [...text.getClientRects()].some(
          ({ left, right, top, height }) => !isSeen(left + 1, top + height / 2) || !isSeen(right - 1, top + height / 2),
        );
      })
      .map(({ textContent }) => textContent.trim()),
  );

it.each(['390x844', '360x640'] as const)('show all figures of odds and amounts with large text at %s', async (size) => {
  const { page, sandbox, matches } = await player({ user: 'marina', size });
  const [first] = matches[0]!.markets[0]!.selections;
  // Five characters make these odds long, and they have to be on the screen before the text is
  // enlarged.
  await sandbox.patch(`selections/${first!.selection_id}`, { decimal: 101.5 });
  await row(page, matches[0]!).getByText('101.5').waitFor();
  // Doubles the text without changing the width of the window, as a phone does that is set to
  // large text.
  await page.addStyleTag({ content: 'html { -webkit-text-size-adjust: 200% !important }' });
  await expect.poll(() => hiddenFigures(page.locator('match-row .odds'))).toEqual([]);
  await pick(page, matches[0]!);
  await quickBet(page).waitFor();
  await expect.poll(() => hiddenFigures(quickBet(page).locator('b, button'))).toEqual([]);
  await openBetslip(page);
  await page.getByRole('button', { name: 'simples' }).click();
  await expect.poll(() => hiddenFigures(page.locator('betslip-rate, virtual-keyboard-input button'))).toEqual([]);
});

it('show the videos of an article in their own shape', async () => {
  const { page, sandbox, origin } = await visitor(undefined, { size: '320x640' });
  // One video lies and one stands, with ratios of about 1.78 and 0.56, so a single shape forced on
  // both would fail. The first is also wider than the screen and has to shrink.
  const shapes = [
    [560, 315],
    [270, 480],
  ] as const;
  const videos = shapes.map(
    ([width, height]) =>
      `<iframe src="${origin}/app-config.js" width="${width}" height="${height}" allowfullscreen></iframe>`,
  );
  const mobileDescription = videos.join('');
  await sandbox.put('content/mobile-promotions', [{ title: 'Maio', description: 'Maio', mobileDescription }]);
  await page.goto('/br/promocoes/maio');
  const frames = page.locator('main iframe');
  await frames.nth(1).waitFor();
  const ratios = await frames.evaluateAll((all) =>
    all.map(({ clientWidth, clientHeight }) => clientWidth / clientHeight),
  );
  // One decimal digit allows a difference of less than 0.05, enough for sizes rounded to whole
  // pixels.
  expect(ratios).toEqual(shapes.map(([width, height]) => expect.closeTo(width / height, 1)));
  expect(await widthOf(page)).toBe(320);
});

it.each(Object.entries(otherPages))(
  'are as wide as all %s, where every control takes its presses',
  async (_, addresses) => {
    const { page } = await visitor('/br/', { user: 'marina', size: '320x640' });
    const main = page.getByRole('main');
    // Picking odds first opens the quick bet, which then stays over the pages that follow, where
    // it might cover their controls.
    await main.locator('match-row .odds:enabled:not(.no-odds)').first().click();
    await quickBet(page).waitFor();
    const widths: Record<string, number> = {};
    for (const address of addresses) {
      await open(page, address);
      // The browser encodes blanks and accents in the path, so it is decoded before the
      // comparison. A slash or a further part may follow the address.
      await page.waitForURL((url) => decodeURIComponent(url.pathname).startsWith(address));
      await main.locator(':scope > :not(router-outlet)').last().waitFor({ state: 'attached' });
      // Placeholders have other sizes than the content they stand for, so they must be gone before
      // anything is measured.
      await expect.poll(() => page.locator('.sb-loader, .skeleton').filter({ visible: true }).count()).toBe(0);
      widths[address] = await widthOf(page);
      await page.evaluate(() => scrollTo({ top: 200, behavior: 'instant' }));
      await expect.poll(() => coveredControls(page), { message: address }).toEqual([]);
    }
    // Compared together at the end, so that one failure names all pages of the group that are too
    // wide.
    expect(widths).toEqual(Object.fromEntries(addresses.map((address) => [address, 320])));
  },
);
