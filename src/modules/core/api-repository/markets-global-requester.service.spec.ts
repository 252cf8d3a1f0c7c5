import { HttpErrorResponse } from '@angular/common/http';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { MarketsDescUpdater } from '@modules/matches-container/updaters/markets-desc-updater';
import { MarketsUpdater } from '@modules/matches-container/updaters/markets-updater';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Device } from '@modules/shared/enums/device.enum';
import { marketNames } from '@testing/offer-records';
import { delay, mergeAll, Observable, ObservableInput, of, Subject, throwError } from 'rxjs';
import { MarketsGlobalRequester } from './markets-global-requester.service';
import { MarketsRepository } from './markets-repository.service';

describe('The names of markets', () => {
  const deviceType = { device: Device.mobile };
  const names = (id: string) => marketNames(id, 'bc:1');
  /** Each request, as the ids that it asked for. */
  let requests: string[][];
  let respond: (ids: readonly string[]) => Observable<ObservableInput<unknown>>;
  let requester: MarketsGlobalRequester;
  let lookup: MarketsDescRequester;

  beforeEach(() => {
    vi.useFakeTimers();
    deviceType.device = Device.mobile;
    requests = [];
    respond = (ids) => of(ids.map(names)).pipe(delay(50));
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceTypeService, useValue: deviceType },
        {
          provide: MarketsRepository,
          useValue: {
            getMarketsDescByIds: (ids: string[]) => (requests.push(ids), respond(ids)),
            getMarketDescById: (id: string) => (requests.push([id]), respond([id]).pipe(mergeAll())),
          },
        },
      ],
    });
    requester = TestBed.inject(MarketsGlobalRequester);
    lookup = TestBed.inject(MarketsDescRequester);
  });
  afterEach(() => vi.useRealTimers());

  /** What the stream has given after each wait. */
  function follow<T>(stream$: Observable<T>): T[] {
    const values: T[] = [];
    stream$.subscribe((value) => values.push(value));
    return values;
  }

  it('are asked for once, together, and only when they are missing', () => {
    requester.updateMarketsDesc([names('a')]);
    const known = follow(requester.getMarket('a'));
    expect(known).toEqual([names('a')]);

    const texts = ['b', 'b', 'c', 'd', 'c'].map((id) =>
      follow(lookup.getSelectionName({ id: `${id}-2`, marketId: id })),
    );
    const list = follow(requester.getMarketsForIds(['c', 'a']));
    vi.advanceTimersByTime(100);
    // Asked while the request is on its way.
    follow(requester.getMarket('b'));
    vi.advanceTimersByTime(1000);
    expect(requests).toEqual([['b', 'c', 'd']]);
    expect(texts.flat()).toEqual(['b', 'b', 'c', 'd', 'c'].map((id) => `Escolha ${id}-2`));
    expect(list).toEqual([[names('c'), names('a')]]);
    expect(follow(requester.getMarketsForIds([]))).toEqual([[]]);
  });

  it('are asked for again a second after a failure, while somebody waits', () => {
    respond = () => throwError(() => new Error('offline'));
    const waiting = follow(requester.getMarket('a'));
    requester.getMarket('b').subscribe().unsubscribe();
    vi.advanceTimersByTime(1000);
    respond = (ids) => of(ids.map(names));
    vi.advanceTimersByTime(5000);
    expect(requests).toEqual([['a', 'b'], ['a']]);
    expect(waiting).toEqual([names('a')]);
  });

  it('are asked for again after a failure when a market of the screen has come or moved, as long as it is open', () => {
    const missingMarketDesc$ = new Subject<string>();
    const screen = createEnvironmentInjector(
      [MarketsDescUpdater, { provide: MarketsUpdater, useValue: { missingMarketDesc$ } }],
      TestBed.inject(EnvironmentInjector),
    );
    screen.get(MarketsDescUpdater).init();
    respond = () => throwError(() => new Error('offline'));
    missingMarketDesc$.next('a');
    vi.advanceTimersByTime(1500);
    respond = (ids) => of(ids.map(names));
    vi.advanceTimersByTime(5000);
    expect(requests).toEqual([['a'], ['a'], ['a']]);
    expect(follow(lookup.marketsDescById$).at(-1)?.has('a')).toBe(true);

    respond = () => throwError(() => new Error('offline'));
    missingMarketDesc$.next('b');
    vi.advanceTimersByTime(500);
    screen.destroy();
    vi.advanceTimersByTime(5000);
    expect(requests.slice(3)).toEqual([['b']]);
  });

  it('are asked for again when an answer has left them out, and given up when the offer doesn’t know them', () => {
    respond = (ids) => of(ids.filter((id) => id === 'a').map(names));
    const [a, b] = ['a', 'b', 'c'].map((id) => follow(requester.getMarket(id)));
    vi.advanceTimersByTime(500);
    respond = (ids) => of(ids.filter((id) => id !== 'c').map(names));
    vi.advanceTimersByTime(1000);
    expect([a, b]).toEqual([[names('a')], [names('b')]]);
    respond = () => throwError(() => new HttpErrorResponse({ status: 404 }));
    vi.advanceTimersByTime(10_000);
    expect(requests).toEqual([['a', 'b', 'c'], ['b', 'c'], ['c']]);

    respond = (ids) => of(ids.map(names));
    follow(lookup.getSelectionName({ id: 'd-9', marketId: 'd' }));
    vi.advanceTimersByTime(10_000);
    expect(requests.slice(3)).toEqual([['d']]);
  });

  it('are asked for one by one on a terminal, and those that come are kept', () => {
    deviceType.device = Device.terminal;
    respond = ([id]) => (id === 'b' ? throwError(() => new HttpErrorResponse({ status: 404 })) : of([names(id!)]));
    const stored = follow(requester.marketsUpdated$);
    ['a', 'b', 'c'].forEach((id) => requester.missingMarket$.next(id));
    vi.advanceTimersByTime(100);
    expect(requests).toEqual([['a'], ['b'], ['c']]);
    expect(stored).toEqual([[names('a'), names('c')]]);
  });

  it('are new ones when the market has moved to another line', () => {
    const onLine = (line: number) => marketNames('a', 'bc:1', undefined, { line, name: `Mais de ${line}` });
    respond = () => of([onLine(3.5)]);
    requester.updateMarketsDesc([onLine(2.5)]);
    const maps = follow(lookup.marketsDescById$);
    const [on2, on3] = [follow(requester.getMarket('a', 2.5)), follow(requester.getMarket('a', 3.5))];
    expect([on2, on3]).toEqual([[onLine(2.5)], []]);

    vi.advanceTimersByTime(100);
    expect(on3).toEqual([onLine(3.5)]);
    expect(maps.map((map) => map.get('a')?.name)).toEqual(['Mais de 2.5', 'Mais de 3.5']);
    expect(requests).toEqual([['a']]);
  });

  it('are asked for again when the market moves on before they have come', () => {
    const onLine = (line: number) => marketNames('a', 'bc:1', undefined, { line, name: `Mais de ${line}` });
    requester.updateMarketsDesc([onLine(2.5)]);
    const maps = follow(lookup.marketsDescById$);
    respond = () => of([onLine(3.5)]).pipe(delay(50));
    requester.renew('a');
    vi.advanceTimersByTime(120);
    respond = () => of([onLine(4.5)]).pipe(delay(50));
    requester.renew('a');
    const picked = follow(requester.getMarket('a', 4.5));
    vi.advanceTimersByTime(5000);
    expect(picked).toEqual([onLine(4.5)]);
    expect(maps.at(-1)!.get('a')?.name).toBe('Mais de 4.5');
    expect(requests).toEqual([['a'], ['a']]);
  });

  it('are forgotten when no list has had their match for a while', () => {
    const minutes = (count: number) => vi.advanceTimersByTime(count * 60_000);
    const maps = follow(lookup.selectionsDescById$);
    const known = () => [...maps.at(-1)!.keys()];
    requester.updateMarketsDesc([names('a'), marketNames('b', 'bc:2')]);
    const release = requester.keepFor((matchId) => matchId === 'bc:2');
    minutes(10);
    expect(known()).toEqual(['a-1', 'a-2', 'b-1', 'b-2']);
    minutes(10);
    expect(known()).toEqual(['b-1', 'b-2']);
    expect(follow(requester.getMarkets())).toEqual([[marketNames('b', 'bc:2')]]);

    release();
    minutes(10);
    // Whoever has just asked for them may still need them.
    requester.updateMarketsDesc([marketNames('b', 'bc:2')]);
    minutes(10);
    expect(known()).toEqual(['b-1', 'b-2']);
    minutes(10);
    expect(known()).toEqual([]);
  });
});
