/*
 * Brings betslips into the app from outside, by links with selections and by the number of a
 * stored betslip, in two editions. A reader gets a world with coming matches and a function that
 * builds links for it; store() turns a betslip into its number, and load() brings it back. What
 * arrives takes the place of the picks that are there, and the stake has to arrive with it.
 */
import type { Page } from 'playwright-core';
import { openBetslip, paidStakes, PANEL, quickBet } from './betslip';
import type { Match } from './match-list';
import { signInByPassword } from './sign-in-dialog';
import { visitor } from './visitor';

const EDITIONS = [undefined, 'classic'];
const HOME = '/br/';

const picks = (page: Page) => page.locator('bet-row');
const ticket = (page: Page) => page.getByRole('dialog', { name: 'Sua aposta foi realizada.' });

/** The first generation writes ids as numbers. */
function inEdition(id: string, edition?: string): string {
  // With an edition, 'm:123-4' becomes '12304': the prefix goes, and the place gets two digits.
  // Without a dash there is no place, and 'm:123' becomes '123'. Without an edition the id stays
  // whole.
  const [market, place] = id.replace(/^\w+:/, '').split('-');
  return edition ? `${market}${place?.padStart(2, '0') ?? ''}` : id;
}

/** Somebody who has not opened the app yet, and selections of coming matches. */
async function reader(edition?: string, user?: string) {
  const { page, sandbox, origin } = await visitor(undefined, { edition, user });
  await sandbox.post('world', { live: 3, markets: 9 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_pre);
  const selections = matches.map(({ markets }) => markets[0]!.selections[0]!);
  // Selections and matches stand in the same order, so cutting both lists at the same count keeps
  // them in pairs: link(2, 7) names two selections, their two matches and a stake of 7.
  const link = (count: number, stake: number) => {
    const ids = (list: readonly string[]) =>
      list
        .slice(0, count)
        .map((id) => inEdition(id, edition))
        .join();
    const named = ids(selections.map(({ selection_id }) => selection_id));
    return `?addSelections=${named}&forMatches=${ids(matches.map(({ match_id }) => match_id))}&stake=${stake}`;
  };
  return { page, sandbox, origin, matches, selections, link };
}

describe.each(EDITIONS)('in the edition %s', (edition) => {
  it('the picks of a link take the place of others, outlive the sign-in, and are placed with its stake', async () => {
    const { page, sandbox, matches, selections, link } = await reader(edition);
    await page.goto(HOME + link(3, 7));
    await openBetslip(page);
    await expect.poll(() => picks(page).count()).toBe(3);

    // The first link has used the matches at 0 to 2, so a team of the one at 3 tells the new pick
    // from the former ones.
    const [selection, market, match] = [
      selections[3]!.selection_id,
      matches[3]!.markets[0]!.market_id,
      matches[3]!.match_id,
    ].map((id) => inEdition(id, edition));
    await page.goto(`${HOME}?addSelection=${selection}&forMarketId=${market}&forMatchId=${match}&stake=12.5`);
    // The stored picks stand there before those of the link.
    await quickBet(page).getByText(matches[3]!.home[0]!).waitFor();
    await openBetslip(page);
    await picks(page).filter({ hasText: matches[3]!.home[0] }).waitFor();
    // The new pick is there by now, so a count of 1 means that the three former ones are gone.
    expect(await picks(page).count()).toBe(1);

    // The visitor is not signed in yet, so the bet has to wait for the sign-in and then go on with
    // its 12.5.
    await PANEL.button(page).click();
    await signInByPassword(page, 'marina');
    await ticket(page).getByText('12.50 BRL').waitFor();
    expect(await paidStakes(sandbox)).toEqual([12.5]);
  });

  it('a betslip is stored for a shop, and comes back by its number with a word about what has changed', async () => {
    const { page, sandbox, selections, link } = await reader(edition, 'marina');
    await sandbox.patch('settings', { betslip: { ebetslip: true } });
    await page.goto(HOME + link(3, 30));
    const number = await store(page);

    // Leaves one pick, so that a later count of 3 has to come from the stored betslip.
    await page.goto(HOME + link(1, 5));
    await openBetslip(page);
    await expect.poll(() => picks(page).count()).toBe(1);
    await load(page, '00000000');
    await page.getByText('Código desconhecido.').waitFor();
    // An unknown number must not cost the visitor the pick that is there.
    expect(await keptPicks(page)).toBe(1);

    // The odds change between storing and loading, which gives the dialog something to report.
    await sandbox.patch(`selections/${selections[0]!.selection_id}`, { decimal: 7 });
    await load(page, number);
    const dialog = page.getByRole('dialog', { name: 'Seu bilhete de apostas foi carregado, mas ...' });
    await dialog.getByText(/foi alterado de \S+\s+para\s+7/).waitFor();
    await dialog.getByRole('button', { name: 'Fechar' }).last().click();
    // The betslip has opened by itself.
    await expect.poll(() => picks(page).count()).toBe(3);
    await PANEL.button(page).click();
    // The stake of 30 was stored along with the picks; the link opened in between had 5.
    await ticket(page).getByText('30.00 BRL').waitFor();
  });
});

/** Gives the number under which the betslip was stored. */
async function store(page: Page): Promise<string> {
  await openBetslip(page);
  await expect.poll(() => picks(page).count()).toBe(3);
  await page.getByRole('button', { name: 'e-bilhete de apostas' }).click();
  const dialog = page.getByRole('dialog', { name: 'Seu e-bilhete de apostas está pronto' });
  const number = await dialog.locator('output').innerText();
  await dialog.getByRole('button', { name: 'fechar informação' }).click();
  expect(number).toHaveLength(8);
  return number;
}

async function load(page: Page, number: string): Promise<void> {
  // Going to this address loads the app anew, so picks of an earlier page survive by being stored.
  await page.goto('/br/(modal:qrcode-scanner)');
  await page.getByLabel('código do bilhete').fill(number);
  await page.getByRole('button', { name: 'próximo código' }).click();
}

/**
 * Reads the storage instead of the page, so the betslip needn't be open. If nothing is stored
 * there are no bets to count, and the call fails rather than giving 0.
 */
const keptPicks = (page: Page): Promise<number> =>
  page.evaluate(() => JSON.parse(localStorage.getItem('betslip') ?? '{}').bets.length);
