import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import { type Match, odds, type Selection, selection } from './match-list';
import { type Offer, SECOND_GENERATION } from './offers';
import { visitor, type Visitor, type VisitorOptions } from './visitor';

/** One way to place what was picked. */
export interface WayOfPlacing {
  readonly name: string;
  /** Chooses the first odds of the match. */
  pick(page: Page, match: Match): Promise<unknown>;
  /** Leads from the picks to the button, with another stake if there is one. */
  open(page: Page, stake?: string): Promise<void>;
  /** What places the bet, or signs in first. */
  button(page: Page): Locator;
  /** Stands there while the bet is on its way. */
  processing(page: Page): Locator;
  /** Tells that it was placed. */
  placed(page: Page): Locator;
}

export const PANEL: WayOfPlacing = {
  name: 'the panel',
  pick,
  async open(page, stake) {
    await openBetslip(page);
    if (stake) {
      await typeStake(page, stake);
    }
  },
  button: (page) => page.locator('.betslip-place betslip-place-bet-button').getByRole('button'),
  processing: (page) => page.getByText('Sua aposta está sendo processada'),
  placed: (page) => page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }),
};

export const KEYPAD: WayOfPlacing = {
  ...PANEL,
  name: 'the keypad',
  async open(page, stake = '10') {
    await openBetslip(page);
    await pressKeys(page, stakeField(page), stake);
  },
  button: (page) => keypad(page).locator('betslip-place-bet-button').getByRole('button'),
};

/** Only for a lone pick. */
export const QUICK_BET: WayOfPlacing = {
  name: 'the quick bet',
  pick,
  async open(page, stake) {
    await quickBet(page).waitFor();
    if (stake) {
      await typeStake(page, stake, quickStake(page));
    }
  },
  button: (page) => quickBet(page).getByRole('button', { name: 'fazer', exact: true }),
  processing: (page) => quickBet(page).getByText('a aposta está sendo processada'),
  placed: (page) => quickBet(page).getByText('aposta foi feita'),
};

/** Beside the stream of a match. */
export const STREAM_KEYPAD: WayOfPlacing = {
  name: 'the keypad of the stream',
  async pick(page, match) {
    await page.goto(`/br/visualizar-veja-aposte/${match.match_id}`);
    await page.getByRole('button', { name: 'mercados' }).click();
    await page.locator('.tv-bet .odds').first().click();
  },
  async open(page, stake = '10') {
    const keys = streamKeypad(page);
    await keys.locator('.keypad__display').click();
    for (const key of stake) {
      await keys.getByRole('button', { name: key, exact: true }).click();
    }
  },
  button: (page) => streamKeypad(page).locator('stream-keypad--place-bet-button').getByRole('button').last(),
  processing: (page) => page.locator('.tv-bet').getByText('a aposta está sendo processada'),
  placed: (page) => page.locator('.tv-bet').getByText('aposta foi feita'),
};

export const streamKeypad = (page: Page): Locator => page.getByRole('region', { name: 'valor da aposta' });

export const quickBet = (page: Page): Locator => page.getByRole('region', { name: 'aposta rápida' });
export const quickStake = (page: Page): Locator => quickBet(page).getByRole('button', { name: 'valor da aposta' });

/** A phone's panel covers the page. With more room it stands open beside it. */
export async function openBetslip(page: Page): Promise<void> {
  const panel = page.locator('betslip-panel .betslip');
  const bar = page.getByRole('button', { name: 'Bilhete de aposta' });
  await panel.or(bar).first().waitFor();
  // The bar of the stored picks can go again before it is pressed, when a link brings others.
  if (!(await panel.isVisible())) {
    await bar.click();
  }
  await panel.waitFor();
}

export const stakeField = (page: Page): Locator =>
  page.locator('.betslip-place').getByRole('button', { name: 'total da aposta' });

export const keypad = (page: Page): Locator => page.getByRole('dialog', { name: 'valor da aposta' });

/** Opens a stake field and presses the keys of the keypad, "<" to delete. */
export async function pressKeys(page: Page, field: Locator, keys: string): Promise<void> {
  await field.click();
  for (const key of keys) {
    await keypad(page)
      .getByRole('button', { name: key === '<' ? 'apagar' : key, exact: true })
      .click();
  }
}

/** Has the betslip stand there with another stake. */
export async function typeStake(page: Page, stake: string, field = stakeField(page)): Promise<void> {
  await pressKeys(page, field, stake);
  await keypad(page).getByRole('button', { name: 'fechar' }).click();
}

/** What the betslip asks each user at the first change of their odds. Until then it places nothing. */
export async function answerOddsQuestion(page: Page, answer = 'não aceitar mudanças nas odds'): Promise<void> {
  const choice = page.getByRole('radio', { name: answer });
  await choice.locator('..').click();
  await page.getByRole('button', { name: 'salvar' }).click();
  await choice.waitFor({ state: 'detached' });
}

export interface Player extends Visitor {
  /** The live matches of the list. */
  readonly matches: readonly Match[];
}

/** Somebody at a short list of live matches, with 250 BRL when signed in. */
export async function player(options: VisitorOptions = { user: 'marina' }): Promise<Player> {
  const { page, sandbox, origin } = await visitor(undefined, options);
  await sandbox.post('world', { live: 3, markets: 9 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  await page.goto('/br/ao vivo/', { waitUntil: 'domcontentloaded' });
  return { page, sandbox, origin, matches };
}

/** Takes the first odds of each match into the betslip, and gives these selections. */
export async function pick(page: Page, ...matches: readonly Match[]): Promise<readonly Selection[]> {
  for (const match of matches) {
    await odds(page, match).first().click();
    await odds(page, match).first().and(page.locator('.is-active')).waitFor();
  }
  return matches.map((match) => selection(match));
}

/** The requests that wanted to place a bet, whatever became of them. */
export async function placements(
  sandbox: Controls,
  { bets }: Offer = SECOND_GENERATION,
): Promise<readonly Placement[]> {
  const { requests } = await sandbox.get<{ requests: readonly Placement[] }>(`requests?method=POST&address=${bets}`);
  return requests.filter(({ address }) => address === bets);
}

interface Placement {
  readonly address: string;
  readonly body: { readonly bets: readonly { readonly total_stake: number }[] };
}

/** Orders what the next placement meets. */
export const planAnswer = (sandbox: Controls, answer: object, { bets }: Offer = SECOND_GENERATION): Promise<unknown> =>
  sandbox.post('answers', { address: bets, exact: true, method: 'POST', ...answer });

/** The stakes that the operator has taken from the user's money, one for each ticket. */
export async function paidStakes(sandbox: Controls, login = 'marina'): Promise<readonly number[]> {
  const bookings = await sandbox.get<{ kind: string; amount: number }[]>(`accounts/${login}/bookings`);
  return bookings.filter(({ kind }) => kind === 'stake').map(({ amount }) => amount);
}
