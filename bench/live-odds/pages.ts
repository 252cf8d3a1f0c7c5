import { FILTER_KEYS, type WebsocketChannel } from '@modules/core/api/classic/websocket-messages';
import { channelMessage, type ChannelName } from '@modules/core/websocket-client/channel-protocol';
import type { MarketJson, MatchJson } from '@modules/shared/models/offer-json';
import type { Page } from 'playwright-core';
import type { Controls } from '../../e2e/controls';
import type { Offer } from '../../e2e/offers';
import { barePageAddress } from '../app-copy';

/** In the first generation, rows that are far from the screen have no odds. */
const ODDS_OF_A_SCREEN = 18;

/** One odds button of the page. */
export interface ShownOdds {
  /** Of the selection. */
  readonly id: string | number;
  readonly text: string;
}

/** What the app's page shows and listens to; the bare page does the same. */
export interface LivePage {
  readonly rows: readonly (readonly ShownOdds[])[];
  /** The messages that subscribe its channels. */
  readonly subscriptions: readonly string[];
}

interface Socket {
  readonly address: string;
  readonly subscriptions: readonly string[];
}

/** Opens the app's list of live matches, and waits until all of it stands and is followed. */
export async function openApp(page: Page, sandbox: Controls, offer: Offer, matchCount: number): Promise<LivePage> {
  let lists = 0;
  page.on('requestfinished', (request) => (lists += Number(request.url().includes(offer.liveMatches))));
  await page.goto('/br/ao vivo/');
  const oddsCount = offer.edition === 'classic' ? ODDS_OF_A_SCREEN : 2 * matchCount;
  await page.locator(`${offer.row} .odds`).nth(oddsCount).waitFor({ state: 'attached' });
  await page
    .locator(offer.row)
    .nth(matchCount - 1)
    .waitFor({ state: 'attached' });
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  // The list comes a second time, with what changed before it was followed.
  while (lists < 2) {
    await page.waitForTimeout(100);
  }
  await page.waitForLoadState('networkidle');

  return { rows: await readOdds(page, sandbox, offer), subscriptions: await readSubscriptions(sandbox, offer) };
}

/** Of the only open page. */
export async function readSubscriptions(sandbox: Controls, offer: Offer): Promise<string[]> {
  const sockets = await sandbox.get<Socket[]>('sockets');
  const keys = sockets
    .filter(({ address }) => address.startsWith(offer.socket))
    .flatMap((socket) => socket.subscriptions);
  return keys.map((key) => subscribeMessage(key, offer));
}

/** Opens the bare page with the same odds. */
export async function openBarePage(page: Page, live: LivePage, offer: Offer): Promise<LivePage> {
  const bare = { ...live, address: `${offer.socket}?language=pt` };
  await page.addInitScript(`window.bare = ${JSON.stringify(bare)}`);
  await page.goto(barePageAddress);
  return live;
}

/** Each row leads to its match, and shows the odds of one of its markets. */
async function readOdds(page: Page, sandbox: Controls, offer: Offer): Promise<ShownOdds[][]> {
  const matches = await sandbox.get<(MatchJson & { readonly markets: readonly MarketJson[] })[]>('matches');
  const markets = new Map(matches.map((match) => [offer.idOf(match.match_id), match.markets]));
  const rows = await page.locator(offer.row).evaluateAll((elements) =>
    elements.map((row) => ({
      matchId: row.querySelector('a')?.pathname.split('/').filter(Boolean).at(-1) ?? '',
      texts: [...row.querySelectorAll('.odds:not(.is-line, .no-draw, .no-odds)')].map((odds) =>
        odds.textContent.trim(),
      ),
    })),
  );
  return rows.map(({ matchId, texts }) => {
    if (texts.length === 0) {
      return [];
    }
    const shown = markets
      .get(decodeURIComponent(matchId))
      ?.find(({ selections }) => selections?.map(({ rate }) => String(rate?.decimal)).join() === texts.join());
    if (!shown) {
      throw new Error(`No market of the match ${matchId} has the odds ${texts.join(', ')}.`);
    }
    return (shown.selections ?? []).map(({ selection_id: id }, index) => ({
      id: offer.selectionIdOf(id),
      text: texts[index] ?? '',
    }));
  });
}

/** Of a channel that the sandbox names as "markets_m:1". */
function subscribeMessage(key: string, { edition }: Offer): string {
  const [name = '', filter = ''] = key.split('_');
  if (edition === 'classic') {
    const parameter = { [FILTER_KEYS[name as WebsocketChannel]]: Number(filter) || filter };
    return JSON.stringify({ action: 'subscribe', channel: name, params: { filter: parameter } });
  }
  return channelMessage('subscribe', name as ChannelName, name === 'markets' ? filter : Number(filter));
}
