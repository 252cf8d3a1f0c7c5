import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';

/** Where bets are cashed out, by their uuid. Addresses of other requests begin with the first part of it. */
const CASHOUT = '/op/betslips/cashout/';

/** A bet as the operator tells it. */
export interface PlacedBet {
  readonly id: number;
  readonly uuid: string;
  readonly type: string;
  readonly earlyAmount: number;
  readonly isLive: boolean;
  readonly status: { readonly label: string };
  readonly bets: readonly {
    readonly betItems: readonly {
      readonly selection: { readonly id: string };
      readonly match: { readonly id: string };
    }[];
  }[];
}

/** One way to cash a bet out. */
export interface WayOfCashingOut {
  readonly name: string;
  /** Leads to the offer. */
  open(page: Page, bet: PlacedBet): Promise<void>;
  /** What takes the offer; of a certain amount when it is given. */
  button(page: Page, bet: PlacedBet, amount?: number): Locator;
  /** Waits until the user is told that the bet was paid. */
  succeed(page: Page, bet: PlacedBet): Promise<void>;
  /** Goes on to something else. */
  leave(page: Page): Promise<void>;
  /** Shows the panel to somebody else who has signed in meanwhile. */
  showPanel(page: Page): Promise<void>;
}

export const ENTRY: WayOfCashingOut = {
  name: 'its entry in the panel',
  open: (page) => openPlacedBets(page),
  button: (page, bet, amount) =>
    entry(page, bet).getByRole('button', { name: 'saque disponível' }).filter(priced(amount)),
  succeed: (page, { uuid }) => page.waitForURL((url) => url.pathname.endsWith(`(modal:bet-detail/${uuid})`)),
  leave: async (page) => {
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await page.locator('betslip-panel').waitFor({ state: 'detached' });
  },
  // It is still open.
  showPanel: (page) => page.locator('[betslip-my-bets-item] .sb-bet-status').first().waitFor(),
};

export const BET_PAGE: WayOfCashingOut = {
  name: 'its page',
  open: async (page, { uuid }) => {
    await page.goto('/br/minhas-apostas/', { waitUntil: 'domcontentloaded' });
    await page.locator(`.my-bets-row[href*=${uuid}]`).click();
    await page.locator('my-bets-details-early-cashout .offer').waitFor();
  },
  button: (page, _, amount) =>
    page.locator('my-bets-details-early-cashout .offer').filter(priced(amount)).getByRole('button', { name: 'Pagar' }),
  succeed: (page) => page.getByRole('dialog', { name: 'sucesso' }).waitFor(),
  leave: async (page) => {
    await page.goBack();
    await page.locator('my-bets-list').waitFor();
  },
  showPanel: (page) => openPlacedBets(page),
};

export const entry = (page: Page, { id }: PlacedBet): Locator =>
  page.locator('[betslip-my-bets-item]').filter({ hasText: String(id) });

/** The bottom bar leads to the panel. */
export async function openPlacedBets(page: Page): Promise<void> {
  await page.locator('.main-nav').getByRole('button', { name: 'Apostas' }).click();
  await page.locator('[betslip-my-bets-item] .sb-bet-status').first().waitFor();
}

/** Marina's open bets, the latest first. */
export const openBets = (page: Page): Promise<readonly PlacedBet[]> => placedBets(page, 'open');

export async function placedBets(page: Page, status: 'open' | 'closed'): Promise<readonly PlacedBet[]> {
  const { data } = await page.evaluate(async (wanted) => {
    const answer = await fetch(`/op/betslips/?limit=50&status=${wanted}`, { headers: { device: 'mobile' } });
    return (await answer.json()) as { data: PlacedBet[] };
  }, status);
  return data;
}

/** In milliseconds; the app wants a little less. */
const SEEN = 600;

/** Waits until an offer has stood in its place for so long that somebody has seen it: no other press counts. */
export async function see(offer: Locator): Promise<void> {
  await offer.evaluate(async (button, time) => {
    const topOf = () => button.getBoundingClientRect().top;
    for (let top = topOf(), since = performance.now(); performance.now() - since < time;) {
      await new Promise((resolve) => setTimeout(resolve, 50));
      if (topOf() !== top) {
        top = topOf();
        since = performance.now();
      }
    }
  }, SEEN);
}

/** Takes an offer as somebody does who has seen it. */
export async function take(offer: Locator): Promise<void> {
  await offer.scrollIntoViewIfNeeded();
  await see(offer);
  await offer.click();
}

const priced = (amount?: number) => ({ hasText: amount === undefined ? undefined : written(amount) });

export const written = (amount: number): string => amount.toFixed(2).replace('.', ',');

/** What the operator has paid for cash-outs. */
export async function payouts(sandbox: Controls, login = 'marina'): Promise<readonly number[]> {
  const bookings = await sandbox.get<{ kind: string; amount: number }[]>(`accounts/${login}/bookings`);
  return bookings.filter(({ kind }) => kind === 'cash-out').map(({ amount }) => amount);
}

/** The requests to cash out, whatever became of them. */
export const countCashouts = (sandbox: Controls): Promise<number> => sandbox.countRequests(`${CASHOUT}K`, 'POST');

/** Orders what the next cash-out meets; that of one bet when it is named. */
export const planCashout = (sandbox: Controls, answer: object, { uuid }: Partial<PlacedBet> = {}): Promise<unknown> =>
  sandbox.post('answers', { address: CASHOUT + (uuid ?? 'K'), method: 'POST', ...answer });
