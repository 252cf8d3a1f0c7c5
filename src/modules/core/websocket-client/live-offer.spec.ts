/*
 * Follows a match through the repository against a running sandbox server. The test acts as the
 * operator who changes odds, score and status, and waits until three streams have brought the
 * changes into one object. Then it drops the sockets, waits for the return and does the same with
 * other values.
 */
import { TestBed } from '@angular/core/testing';
import { phoneBrowser } from '@editions/phone-browser';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MarketJson, MatchJson } from '@modules/shared/models/offer-json';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { Browser } from '@sandbox/testing/browser';
import { firstValueFrom } from 'rxjs';
import { WebsocketRepository } from './websocket-repository.service';

let sandbox: Sandbox;
let operator: Browser;
let repository: WebsocketRepository;

beforeEach(async () => {
  sandbox = await startSandbox({ port: 0, live: 1, markets: 1 });
  operator = new Browser(sandbox.address);
  TestBed.configureTestingModule({
    providers: [{ provide: EnvironmentHelper, useValue: phoneBrowser(sandbox.address) }],
  });
  repository = TestBed.inject(WebsocketRepository);
});

afterEach(async () => {
  // The clients close their sockets when the module is destroyed, so this comes before the server
  // stops.
  TestBed.resetTestingModule();
  await sandbox.stop();
});

it.each([true, false])(
  'follows a match of the operator, also after a lost connection (close frame: %s)',
  async (clean) => {
    const [match] = await operator.json<(MatchJson & { markets: MarketJson[] })[]>('/sandbox/matches');
    // The third id of the list serves as the league; the first two are skipped.
    const { match_id: id = '', sports_groups_ids: [, , league = 0] = [], markets: [market] = [] } = match ?? {};
    const selection = market?.selections?.[0]?.selection_id;
    const seen = { odds: 0, score: '', status: '' };
    repository.marketsForMatch(id).subscribe(({ selections }) => (seen.odds = selections[0]?.rate.decimal ?? 0));
    repository
      .matchStatsForMatch(id)
      .subscribe(({ scoreHome, scoreAway }) => (seen.score = `${scoreHome}:${scoreAway}`));
    repository.matchesInSportsGroups([league]).subscribe(({ state }) => (seen.status = state.status));
    const followed = [`match-statistics_${id}`, `markets_${id}`, `matches_${league}`];

    async function expectChanges(odds: number, home: number, status: string): Promise<void> {
      // A change made before the server holds all three subscriptions would reach nobody. Both
      // lists are sorted, so the order in which the two sockets subscribe doesn't matter.
      await vi.waitFor(async () => expect(await subscriptions()).toEqual(followed.sort()));
      await operator.control('PATCH', `selections/${selection}`, { decimal: odds });
      await operator.control('PATCH', `matches/${id}`, { score: { home, away: 1 }, status });
      await vi.waitFor(() => expect(seen).toEqual({ odds, score: `${home}:1`, status }));
    }

    await expectChanges(7.5, 2, 'suspended');
    // Listens before the drop, so that a quick return isn't missed.
    const reopened = firstValueFrom(repository.reopened$);
    await operator.control('POST', 'sockets/drop', { clean });
    await reopened;
    // New values, because those of the first round would be found in "seen" without any message.
    await expectChanges(8.5, 3, 'open');
  },
);

/** What the server was asked to tell; a request that it refused stands here in full. */
async function subscriptions(): Promise<string[]> {
  const sockets = await operator.json<{ subscriptions: string[]; refused: string[] }[]>('/sandbox/sockets');
  return sockets.flatMap(({ subscriptions, refused }) => [...subscriptions, ...refused]).sort();
}
