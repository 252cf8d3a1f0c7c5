import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { Browser } from '@sandbox/testing/browser';
import { provideSandbox } from '@testing/provide-sandbox';
import { firstValueFrom } from 'rxjs';
import { AddMarketFilterType } from '../updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '../updaters/add-match-filter.enum';
import { DataStorage } from '../updaters/data-storage';
import { SubscriptionBy } from '../updaters/subscription-by.enum';
import { MarketsDescRequester } from './markets-desc-requester.service';
import { provideMatchesEngine } from './provide-matches-engine';

describe('A live list and the running operator', () => {
  let sandbox: Sandbox;
  let operator: Browser;
  let storage: DataStorage;
  let matches: readonly MatchApi2[];
  let markets: readonly MarketApi2[];

  beforeEach(async () => {
    sandbox = await startSandbox({ port: 0, live: 3, markets: 3 });
    operator = new Browser(sandbox.address);
    TestBed.configureTestingModule({ providers: [provideSandbox(sandbox), provideMatchesEngine()] });
    const repository = TestBed.inject(MatchesRepository);
    storage = TestBed.inject(DataStorage);
    storage.subscribeMatchesBy(SubscriptionBy.discipline);
    storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    storage.setAddMatchFilter(AddMatchFilter.addMatchLive);
    storage.setupFromPackages(TestBed.inject(Loader).follow(() => repository.getLiveConferenceFullPackage()));
    storage.matchesVisible$.subscribe((list) => (matches = list));
    storage.marketsVisible$.subscribe((list) => (markets = list));
    storage.init();
    await vi.waitFor(async () => expect(await subscriptions()).toHaveLength(7));
  });
  afterEach(async () => {
    TestBed.resetTestingModule();
    await sandbox.stop();
  });

  async function subscriptions(): Promise<string[]> {
    const sockets = await operator.json<{ subscriptions: string[] }[]>('/sandbox/sockets');
    return sockets.flatMap((socket) => socket.subscriptions);
  }

  const setOdds = (decimal: number) =>
    operator.control('PATCH', `selections/${markets[0]!.selections[0]!.id}`, { decimal });

  const shownOdds = () => markets[0]!.selections[0]!.rate.decimal;

  it('shows what the operator offers, with its names, and follows odds, scores, beginnings and ends', async () => {
    expect([matches.length, markets.length]).toEqual([3, 9]);
    const name = TestBed.inject(MarketsDescRequester).getSelectionName(markets[0]!.selections[0]!);
    expect(await firstValueFrom(name)).toBeTruthy();

    const [first, ended, third] = matches;
    const scores: unknown[] = [];
    storage.getMatchStatsUpdate(matches[0]!.id).subscribe(({ score }) => scores.push(score));
    await setOdds(17.5);
    await operator.control('PATCH', `matches/${matches[0]!.id}`, { score: { home: 7, away: 1 } });
    await operator.control('PATCH', `matches/${matches[1]!.id}`, { status: 'closed' });
    await operator.control('POST', 'matches', { disciplineId: matches[0]!.discipline.id });
    await vi.waitFor(
      () => {
        expect(shownOdds()).toBe(17.5);
        expect(scores.at(-1)).toEqual({ home: 7, away: 1 });
        expect(matches).toHaveLength(3);
        expect(matches.slice(0, 2).map(({ id }) => id)).toEqual([first!.id, third!.id]);
        expect(markets.some(({ matchId }) => matchId === matches[2]!.id)).toBe(true);
      },
      { timeout: 4000 },
    );
    expect(matches).not.toContain(ended);
  });

  it('brings what it missed in the background, and while its socket was away', async () => {
    const { activityChangeSubject$ } = TestBed.inject(VisibilityService);
    activityChangeSubject$.next(false);
    await vi.waitFor(async () => expect(await subscriptions()).toEqual([]));
    await setOdds(21);
    activityChangeSubject$.next(true);
    await vi.waitFor(() => expect(shownOdds()).toBe(21), { timeout: 2000 });

    const reopened = firstValueFrom(TestBed.inject(WebsocketRepository).reopened$);
    await operator.control('POST', 'sockets/drop', {});
    await setOdds(22);
    await reopened;
    await vi.waitFor(() => expect(shownOdds()).toBe(22), { timeout: 3000 });
    expect(await subscriptions()).toHaveLength(7);
  });
});
