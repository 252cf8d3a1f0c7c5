/*
 * Drives the real service of the placed bets against a fake HTTP backend and checks which requests
 * go out, which are cancelled and what the list holds afterwards. Each test opens a tab, takes the
 * requests that this caused and answers them by hand. Answers work synchronously, so the list and
 * the follow-up requests can be read right after them. The order of the answers is therefore the
 * order of events that a test is about.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { MyBet, MyBetStatus } from '@modules/shared/models/my-bet';
import { provideSettings } from '@testing/betslip';
import { provideUser, TestUser } from '@testing/test-user';
import { firstValueFrom } from 'rxjs';
import { BetslipMyBetsTab } from './betslip-my-bets-tab.enum';
import { BetslipMyBetsService } from './betslip-my-bets.service';

const { Cashout, Closed, Open } = BetslipMyBetsTab;

describe('the placed bets of the panel', () => {
  let service: BetslipMyBetsService;
  let user: TestUser;

  beforeEach(() => {
    user = new TestUser().become({ login: 'marina' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideSettings({}),
        provideUser(user),
      ],
    });
    service = TestBed.inject(BetslipMyBetsService);
  });

  // The uuid follows from the id because pages are joined by uuid: the same id on two pages counts
  // as the same bet. By default it is open and its offer can be taken.
  const bet = (id: number, label: MyBetStatus = 'open', created = '2026-10-18T12:00:00Z') =>
    ({ id, uuid: `K${id}`, active: true, earlyAmount: 10, created, status: { label } }) as MyBet;
  const ids = () => service.selectedMyBets.map(({ id }) => id);
  // Matching also takes the requests out of the backend's queue, so a second call gives only those
  // sent since the first. Requests for counts have no limit and stay out.
  const requests = (): TestRequest[] =>
    TestBed.inject(HttpTestingController).match(({ params }) => params.has('limit'));
  // A key of null ends the list; any other is sent back as `id_to` with the next page.
  const answer = (request: TestRequest | undefined, data: readonly MyBet[], nextKey: number | null = null) =>
    request?.flush({ data, next_key: nextKey });
  // The tab has to be set first, since `reset` loads the first page of whatever tab is active at
  // that moment.
  const openTab = (tab: BetslipMyBetsTab) => {
    service.activeTab$.next(tab);
    service.reset();
  };

  it('go on from the key of the last page, until there is none', () => {
    openTab(Open);
    const [first] = requests();
    expect(first?.request.params.has('id_to')).toBe(false);
    answer(first, [bet(5), bet(4)], 4);
    service.getScrolledMyBets().subscribe();
    const [second] = requests();
    expect(second?.request.params.get('id_to')).toBe('4');
    // A bet that was placed meanwhile has moved one to the next page.
    answer(second, [bet(4), bet(3)]);
    // The second page brought no key, so this call gets an empty page without a request. Of 5, 4
    // and 4, 3 the second 4 was dropped when the pages were joined.
    service.getScrolledMyBets().subscribe();
    expect([ids(), requests()]).toEqual([[5, 4, 3], []]);
  });

  it('are those of the open tab, however late the answers for another one come', () => {
    openTab(Open);
    const [open] = requests();
    openTab(Closed);
    const [closed] = requests();
    answer(closed, [bet(1, 'won')]);
    expect(open?.cancelled).toBe(true);
    expect([ids(), closed?.request.params.get('status')]).toEqual([[1], 'closed']);
  });

  it('load without scrolling where offers are, until all are there or the list ends', () => {
    // With 7 offers counted, 3 loaded bets are too few and the next page is asked for at once.
    // After 5 the list still lacks two, but without a key the next page is empty, and an empty
    // page stops the loading.
    service.betslipCountsCounter$.next({ ecAllowed: 7, open: 9 });
    openTab(Cashout);
    answer(
      requests()[0],
      [5, 4, 3].map((id) => bet(id)),
      3,
    );
    answer(
      requests()[0],
      [2, 1].map((id) => bet(id)),
    );
    expect([ids(), requests(), service.isLoading]).toEqual([[5, 4, 3, 2, 1], [], false]);
  });

  it('tell a failure from an empty list, and load on with another try', () => {
    openTab(Open);
    requests()[0]?.flush(null, { status: 502, statusText: 'Bad Gateway' });
    expect([service.isLoading, service.hasFailed]).toEqual([false, true]);
    // The page number grows only with a successful answer, so this try asks for the first page
    // again.
    service.getScrolledMyBets().subscribe();
    answer(requests()[0], []);
    expect([ids(), service.hasFailed]).toEqual([[], false]);
  });

  it('come, and then once more, however often they may have changed while they were on their way', () => {
    openTab(Open);
    const [first, ...others] = requests();
    const change = () => [1, 2, 3].forEach(() => service.refreshMyBets());
    // The first page is still loading, so the three calls only leave one wish for a refresh, which
    // is met when that page is there.
    change();
    answer(first, [bet(2), bet(1)], 1);
    expect([others, ids()]).toEqual([[], [2, 1]]);
    const [second, ...more] = requests();
    change();
    // The user scrolls on meanwhile.
    service.getScrolledMyBets().subscribe();
    // Scrolling during the refresh raised the wanted count to 2 + 1 = 3. This page has only two
    // bets, so the refresh goes on from key 2 before it replaces the list.
    answer(second, [bet(3), bet(2)], 2);
    answer(requests()[0], [bet(1)]);
    expect([more, ids(), service.isLoading]).toEqual([[], [3, 2, 1], false]);
    answer(requests()[0], [bet(4), bet(3), bet(2), bet(1)]);
    expect([ids(), requests()]).toEqual([[4, 3, 2, 1], []]);
  });

  it('leave their places alone when they are sold, whatever an answer tells that was on its way before', () => {
    openTab(Cashout);
    answer(requests()[0], [bet(3), bet(2), bet(1)]);
    service.refreshMyBets();
    const [old] = requests();
    // Leaves a wish for one more refresh. `removeSold` must drop it before it cancels the running
    // one, whose end would otherwise look for it.
    service.refreshMyBets();
    service.removeSold([bet(2)]);
    const [next, ...others] = requests();
    expect([ids(), old?.cancelled, others]).toEqual([[3, 1], true, []]);
    answer(next, [bet(4), bet(3), bet(1)]);
    expect([ids(), requests()]).toEqual([[4, 3, 1], []]);
  });

  it('leave nothing of the former tab when those of the next one do not come', () => {
    openTab(Open);
    answer(requests()[0], [bet(2), bet(1)]);
    openTab(Closed);
    requests()[0]?.flush(null, { status: 502, statusText: 'Bad Gateway' });
    expect([service.hasFailed, service.selectedMyBets$.value]).toEqual([true, []]);
  });

  it('leave the list of offers while theirs rests, and come back with it', async () => {
    openTab(Cashout);
    answer(requests()[0], [bet(2), bet(1)]);
    // Kept to show at the end that a message replaces a bet by a changed copy: this earlier list
    // must still have its old amounts.
    const before = service.selectedMyBets$.value;
    const offers = async () =>
      (await firstValueFrom(service.activeECMyBets$)).map(({ id, earlyAmount }) => [id, earlyAmount]);
    const { myBet$ } = TestBed.inject(WebsocketService);
    // Bet 2 only leaves the filtered offers. It stays in the loaded list, which is why it comes
    // back in its former place without a request.
    myBet$.next({ betslipId: 2, active: false, value: 12 });
    expect(await offers()).toEqual([[1, 10]]);
    myBet$.next({ betslipId: 2, active: true, value: 14 });
    expect(await offers()).toEqual([
      [2, 14],
      [1, 10],
    ]);
    expect(before.map(({ earlyAmount }) => earlyAmount)).toEqual([10, 10]);
  });

  it('come into the list of offers with theirs, also while it loads, and with one request at a time', () => {
    const { myBet$ } = TestBed.inject(WebsocketService);
    const comes = (betslipId: number) => myBet$.next({ betslipId, active: true, value: 10 });
    openTab(Cashout);
    // The offer waits until the list is loaded. Only then can the service tell whether bet 3 is
    // missing from it.
    comes(3);
    const [first, ...early] = requests();
    answer(first, [bet(2), bet(1)]);
    const [second] = requests();
    comes(4);
    // Bet 2 is in the list already, so only bet 4 calls for another refresh, after the running
    // one.
    comes(2);
    expect([early, requests()]).toEqual([[], []]);
    answer(second, [bet(3), bet(2), bet(1)]);
    // On this tab a refresh follows the keys to the end of the list, whatever number of bets was
    // shown before.
    answer(requests()[0], [bet(4), bet(3)], 2);
    answer(requests()[0], [bet(2), bet(1)]);
    expect([ids(), requests()]).toEqual([[4, 3, 2, 1], []]);
  });

  it('are counted anew for each change, but never so often that no answer comes', () => {
    const asked = () => TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('count/'));
    service.getBetslipCounts();
    const [first, ...others] = asked();
    // While an answer is awaited, further calls send nothing; they lead to another request once it
    // is there.
    service.getBetslipCounts();
    service.getBetslipCounts();
    expect([others, asked()]).toEqual([[], []]);
    first?.flush({ ecAllowed: 1, open: 2 });
    expect(service.betslipCountsCounter$.value).toEqual({ ecAllowed: 1, open: 2 });

    const [second] = asked();
    user.become({ login: 'rafael' });
    expect(second?.cancelled).toBe(true);
    service.getBetslipCounts();
    asked()[0]?.flush({ ecAllowed: 0, open: 3 });
    expect(service.betslipCountsCounter$.value).toEqual({ ecAllowed: 0, open: 3 });

    service.getBetslipCounts();
    const [old] = asked();
    // Unlike the calls above, this one doesn't wait for the pending answer but cancels it and asks
    // again.
    service.getNewBetslipCounts();
    expect([old?.cancelled, asked().length]).toEqual([true, 1]);
  });

  // Type, start, end and the ids that remain. "closed" lets any status pass, another type only its
  // own; in the last row just bet 2 is both won and between the two times.
  it.each([
    ['closed', undefined, undefined, [4, 3, 2, 1]],
    ['lost', undefined, undefined, [3]],
    ['closed', '2026-10-17T03:00:00Z', undefined, [4, 3]],
    ['closed', undefined, '2026-10-18T03:00:00Z', [2, 1]],
    ['won', '2026-10-16T03:00:00Z', '2026-10-18T03:00:00Z', [2]],
  ])('pass the filter "%s" from %s to %s', async (type, from, to, expected) => {
    // Set before the tab opens, so that the request carries these days. Otherwise applying the
    // filter would find other days and empty the list to load it anew.
    Object.assign(service, { closedBetsDateFrom: from, closedBetsDateTo: to });
    openTab(Closed);
    answer(requests()[0], [
      bet(4, 'won', '2026-10-18T12:00:00Z'),
      bet(3, 'lost', '2026-10-18T11:00:00Z'),
      // Exactly at the beginning of the first day.
      bet(2, 'won', '2026-10-17T03:00:00Z'),
      bet(1, 'return', '2026-10-16T12:00:00Z'),
    ]);
    service.selectedFilterType = type;
    service.filter$.next(true);
    expect((await firstValueFrom(service.filteredClosedMyBets$)).map(({ id }) => id)).toEqual(expected);
  });

  // The service is wrapped in functions because this table is built before `beforeEach` has
  // created it.
  it.each<[string, () => void]>([
    ['the filter is applied', () => service.filter$.next(true)],
    ['the list goes on', () => service.getScrolledMyBets().subscribe()],
  ])('begin anew with the first of other days as soon as %s, so that none is left out', (_, load) => {
    openTab(Closed);
    answer(requests()[0], [bet(9, 'won'), bet(8, 'lost')], 7);
    // First a day is set, then taken away; both differ from what the last request asked for. The
    // keys 7 and 5 belong to the former days, so neither may appear in the next request.
    for (const day of ['2026-10-18T23:59:59Z', undefined]) {
      service.closedBetsDateTo = day;
      load();
      const [first] = requests();
      const { params } = first!.request;
      expect([params.get('date_to'), params.get('id_to')]).toEqual([day ?? null, null]);
      answer(first, [bet(6, 'won')], 5);
    }
  });

  it('go with their user, and so do counts and filter', () => {
    service.betslipCountsCounter$.next({ ecAllowed: 1, open: 1 });
    service.selectedFilterType = 'won';
    openTab(Open);
    const [late] = requests();
    // Another user also leaves no tab active, so nothing loads for them until one is chosen.
    user.become({ login: 'rafael' });
    expect(late?.cancelled).toBe(true);
    expect([ids(), service.betslipCountsCounter$.value, service.selectedFilterType]).toEqual([[], undefined, 'closed']);
  });
});
