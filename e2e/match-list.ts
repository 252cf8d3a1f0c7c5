import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import { FIRST_GENERATION, type Offer, OFFERS } from './offers';

export interface Selection {
  readonly selection_id: string;
  readonly rate: { readonly decimal: number };
}

/** A match of the sandbox's world. */
export interface Match {
  readonly match_id: string;
  readonly date: string;
  readonly home: readonly string[];
  readonly away: readonly string[];
  readonly sports_groups_ids: readonly number[];
  readonly state: { readonly is_live: boolean; readonly is_pre: boolean };
  readonly markets: readonly {
    readonly market_id: string;
    readonly primary_column: number | null;
    readonly line: number | null;
    readonly selections: readonly Selection[];
  }[];
}

export const FOOTBALL = 1;

/** In the lists of either generation. */
export const ROWS = OFFERS.map(({ row: element }) => element).join();

export function row(page: Page, { home }: Match): Locator {
  return page.locator(ROWS).filter({ hasText: home[0] });
}

export function odds(page: Page, match: Match): Locator {
  return row(page, match).locator('.odds');
}

/** Of the market that a list shows first. */
export function selection({ markets }: Match, index = 0): Selection {
  return markets[0]!.selections[index]!;
}

/** Names the market of a list, and opens the choice of others. */
export const MARKET_CHOICE = '.markets-select__title';

interface Socket {
  readonly address: string;
  readonly subscriptions: readonly string[];
}

export async function subscriptions(sandbox: Controls): Promise<string[]> {
  const sockets = await sandbox.get<Socket[]>('sockets');
  return sockets.flatMap((socket) => socket.subscriptions).sort();
}

/**
 * A change that comes earlier is only seen when the list is loaded again. In the second generation each match has a
 * channel, in the first one lists have.
 */
export async function waitUntilFollowed(sandbox: Controls, ...matches: readonly Match[]): Promise<void> {
  const isFollowed = async () => {
    const sockets = await sandbox.get<Socket[]>('sockets');
    const channels = sockets.flatMap((socket) => socket.subscriptions);
    const lists = sockets.filter(({ address }) => address.startsWith(FIRST_GENERATION.socket));
    return (
      lists.some((socket) => socket.subscriptions.some((channel) => channel.startsWith('matches_'))) ||
      matches.every(({ match_id }) => channels.includes(`markets_${match_id}`))
    );
  };
  await expect.poll(isFollowed).toBe(true);
}

/** In the background nothing is followed, but for the first generation, whose menu shows live matches. */
export async function waitUntilLeft(sandbox: Controls, { edition }: Offer): Promise<void> {
  if (edition !== FIRST_GENERATION.edition) {
    await expect.poll(() => subscriptions(sandbox)).toEqual([]);
  }
}
