import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import { OFFERS } from './offers';

export interface Selection {
  readonly selection_id: string;
  readonly rate: { readonly decimal: number };
}

/** A match of the sandbox's world. */
export interface Match {
  readonly match_id: string;
  readonly date: string;
  readonly home: readonly string[];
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

export async function subscriptions(sandbox: Controls): Promise<string[]> {
  const sockets = await sandbox.get<{ subscriptions: string[] }[]>('sockets');
  return sockets.flatMap((socket) => socket.subscriptions).sort();
}

/** A change that comes earlier is only seen when the list is loaded again. */
export async function waitUntilFollowed(sandbox: Controls, { match_id }: Match): Promise<void> {
  await expect.poll(() => subscriptions(sandbox)).toContain(`markets_${match_id}`);
}

/** Those of single matches: their markets and their statistics. */
export async function matchChannels(sandbox: Controls): Promise<string[]> {
  return (await subscriptions(sandbox)).filter((channel) => !channel.startsWith('matches_'));
}
