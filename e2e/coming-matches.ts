import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import type { Match } from './match-list';

export const SPORTS = '/br/pre-jogos/';

/** The coming matches of the offer, and how many stand below each sports group. Lists hold the live ones, too. */
export async function comingMatches(
  sandbox: Controls,
  hours = Infinity,
): Promise<{ matches: Match[]; count: (groupId: number) => number; listed: (groupId: number) => number }> {
  const end = Date.now() + 3_600_000 * hours;
  const all = (await sandbox.get<Match[]>('matches')).filter(({ date }) => Date.parse(date) < end);
  const matches = all.filter(({ state }) => state.is_pre);
  const below = (list: readonly Match[]) => (groupId: number) =>
    list.filter(({ sports_groups_ids }) => sports_groups_ids.includes(groupId)).length;
  return { matches, count: below(matches), listed: below(all) };
}

/** The line of a sport, a region or a league; the last one of that name, because recommended leagues stand above. */
export function group(page: Page, name: string): Locator {
  return page.locator('.sports-group', { has: page.getByText(name, { exact: true }) }).last();
}

/** The lines of the list below "popular": "Futebol 163". */
export async function lines(page: Page): Promise<string[]> {
  const texts = await page.locator('sports-groups-entries .sports-group').allInnerTexts();
  return texts.map((text) => text.replace(/\s+/g, ' '));
}

/** The requests for the groups below each parent. */
export async function askedLevels(sandbox: Controls): Promise<string[]> {
  const { requests } = await sandbox.get<{ requests: { address: string }[] }>(
    'requests?address=/op/offer/sports-groups/',
  );
  return requests.flatMap(({ address }) => new URLSearchParams(address.split('?')[1]).get('parent_id') ?? []);
}
