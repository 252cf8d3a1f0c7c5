/*
 * Follows combinations that are built in a provider's frame until they are placed in the page's
 * own betslip, and checks the messages that pass from frame to page. The journeys on a match start
 * with open(), and build() ticks the picks and sends them over; the sandbox then tells which
 * stakes were really paid. The last two walk the menus of the bet builder, down to a match and
 * back out.
 */
import type { Page } from 'playwright-core';
import { openBetslip, paidStakes, PANEL } from './betslip';
import { comingMatches, group } from './coming-matches';
import type { Match } from './match-list';
import { visitor, type Visitor } from './visitor';

const MARKETS = '/op/offer/markets/sc:';
const provider = (page: Page) => page.frameLocator('#betgenius-iframe');
const addButton = (page: Page) => provider(page).getByRole('button', { name: 'Adicionar' });

type BuilderMatch = Match & { readonly integrations: { readonly bg_betbuilder: boolean } };

/**
 * Signs in and opens the first coming match whose flag allows combinations. The visitor starts
 * without a path, because the match has to be looked up in its sandbox before there is an address.
 * If no match has the flag, the step to its page throws.
 */
async function open(): Promise<Visitor & { match: Match }> {
  const visit = await visitor(undefined, { user: 'marina' });
  const { matches } = await comingMatches(visit.sandbox);
  const match = (matches as BuilderMatch[]).find(({ integrations }) => integrations.bg_betbuilder)!;
  await visit.page.goto(`/br/betbuilder/match/${match.match_id}`, { waitUntil: 'domcontentloaded' });
  return { ...visit, match };
}

/** Ticks the first pick of two markets, and gives the odds of both together. */
async function build(page: Page): Promise<string> {
  for (const index of [0, 1]) {
    await provider(page).locator('fieldset').nth(index).getByRole('checkbox').first().check();
  }
  // Read before the press, which may change the label. From a label such as "Adicionar 12.25" the
  // pattern takes 12.25.
  const odds = /\d+\.\d+/.exec(await addButton(page).innerText())![0];
  // The frame is as high as the window, and a light browser doesn't move the page for a press within.
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
  await addButton(page).click();
  return odds;
}

it.each(['at once', 'after a reload'])('places a combination as one bet, %s', async (when) => {
  const { page, sandbox } = await open();
  await build(page);
  await page.getByRole('button', { name: 'Bilhete de aposta' }).waitFor();
  // The combination is in the betslip by now, so the reload checks that it outlives the page.
  if (when === 'after a reload') {
    await page.reload({ waitUntil: 'domcontentloaded' });
  }
  await openBetslip(page);
  await page.locator('betslip-panel').getByText('Aposta combinada').first().waitFor();
  await PANEL.button(page).click();
  await PANEL.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toHaveLength(1);
});

it('refuses a combination whose odds have changed unseen, and asks about those of now', async () => {
  const { page, sandbox } = await open();
  await build(page);
  // The values of the ticked boxes are the ids of the selections, so exactly these picks can be
  // changed below.
  const picks = await provider(page)
    .locator('input:checked')
    .evaluateAll((boxes) => boxes.map((box) => (box as HTMLInputElement).value));
  await openBetslip(page);
  await page.locator('betslip-panel').getByText('Aposta combinada').first().waitFor();
  for (const pick of picks) {
    // Both picks go to 3.5, which makes 3.5 × 3.5 = 12.25 for the combination and 122.50 for a
    // stake of 10. As the change is silent, the page learns of it only when it tries to place the
    // bet.
    await sandbox.patch(`selections/${pick}`, { decimal: 3.5, silent: true });
  }
  await PANEL.button(page).click();
  await page.getByText('Uma ou mais taxas foram modificadas').waitFor();
  await page.locator('betslip-rate').filter({ hasText: '12.25' }).waitFor();
  // Nothing may be paid before the user has confirmed the new odds.
  expect(await paidStakes(sandbox)).toEqual([]);

  await PANEL.button(page).filter({ hasText: 'confirmar' }).click();
  await PANEL.placed(page).getByText('122.50 BRL').waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);
});

it('keeps what was ticked while the bets on players stand in its place', async () => {
  const { page, sandbox, match } = await open();
  await sandbox.put('player-props', [{ event: match.match_id, status: 'open', leagueId: 123, title: '' }]);
  await page.reload({ waitUntil: 'domcontentloaded' });
  // A locator searches anew at each use, so on the way back it finds a ticked box only if the
  // frame has kept it.
  const ticked = provider(page).getByRole('checkbox', { checked: true });
  await provider(page).getByRole('checkbox').first().check();
  await page.getByRole('button', { name: 'Apostas no jogador' }).click();
  await page.locator('player-bets-event-widget iframe').waitFor();
  await page.locator('#betgenius-iframe').waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: 'BB' }).click();
  await ticked.waitFor();
  expect(await page.locator('player-bets-event-widget').count()).toBe(0);
});

it('hears its own frame alone, drops what it does not understand, and tells of a combination that is unknown', async () => {
  const { page, sandbox } = await open();
  await addButton(page).waitFor();
  const message = JSON.stringify({ command: 'addToBetslip', betBuilderData: { Identifier: 1 } });
  // Well formed, but posted by the page to itself, so a lookup of combination 1 would show that
  // the sender isn't checked.
  await page.evaluate((text) => postMessage(text, '*'), message);
  // Posts from within the frame, which makes the frame the source that the page sees.
  const say = (data: unknown) =>
    provider(page)
      .locator('body')
      .evaluate((_, text) => parent.postMessage(text, '*'), data);
  // No JSON, JSON that is no object, an array, and a command without its data: each has to be
  // dropped without keeping the page from hearing the next.
  for (const text of ['no JSON', 'null', '[]', '{"command":"addToBetslip"}']) {
    await say(text);
  }
  await say(JSON.stringify({ command: 'addToBetslip', betBuilderData: { Identifier: '../a?b' } }));
  await page.getByText('Erro ao adicionar seleções no cupom').waitFor();
  const { requests } = await sandbox.get<{ requests: { address: string }[] }>(`requests?address=${MARKETS}`);
  // A set, as the same address may be asked for repeatedly. The identifier ../a?b has to arrive as
  // ..%2Fa%3Fb, since unencoded it would change the path and begin a query. A lookup for one of
  // the dropped messages would add a second address.
  expect(new Set(requests.map(({ address }) => address.split('?')[0]))).toEqual(new Set([`${MARKETS}..%2Fa%3Fb`]));

  await build(page);
  await page.getByRole('button', { name: 'Bilhete de aposta' }).waitFor();
  // A combination that works takes the notice about the failed one away.
  await page.getByText('Erro ao adicionar seleções no cupom').waitFor({ state: 'detached' });
});

it('leads down the tree to the matches of a league, and from a match to its markets', async () => {
  const { page } = await visitor('/br/betbuilder/');
  const lines = page.locator('bet-builder-sports-groups-menu .sports-group');
  const rows = page.locator('bet-builder-list match-row');
  // A level with one entry is passed over.
  await lines.or(rows).first().waitFor();
  await expect
    .poll(async () => {
      // Goes down one level per poll, and only while there is a choice. A single line isn't
      // pressed, because the page moves on from it by itself.
      if ((await rows.count()) === 0 && (await lines.count()) > 1) {
        await lines.first().click();
      }
      return rows.count();
    })
    .toBeGreaterThan(0);
  expect(await group(page, 'Tênis').count()).toBe(0);
  await rows.first().locator('a').first().click();
  await page.waitForURL(/betbuilder\/match\//);
  await addButton(page).waitFor();
  await page.getByRole('button', { name: 'BB' }).click();
  await page.waitForURL((url) => !url.pathname.includes('betbuilder'));
});

it('passes over a level with one entry on the way back, too', async () => {
  const { page } = await visitor('/br/ajuda/');
  await page.goto('/br/betbuilder/');
  // Football is the only sport.
  await page.waitForURL(/betbuilder\/futebol\//);
  await page.locator('bet-builder-sports-groups-menu .sports-group').first().waitFor();
  // One step has to be enough. An entry left by the level passed over would send the user forward
  // again.
  await page.goBack();
  await page.waitForURL('/br/ajuda/');
});
