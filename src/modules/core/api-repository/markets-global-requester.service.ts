import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Device } from '@modules/shared/enums/device.enum';
import { collect } from '@modules/shared/helpers/collect';
import { distinctByLength, filterDefined } from '@modules/shared/helpers/stream-operators';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import {
  catchError,
  defaultIfEmpty,
  defer,
  delay,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  ignoreElements,
  interval,
  map,
  mergeMap,
  Observable,
  of,
  startWith,
  Subject,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { MarketsRepository } from './markets-repository.service';

type Descriptions = readonly MarketWithNamesApi2[];

/** Markets whose names are missed within this time are asked for together. */
const COLLECT_TIME = 100;
/** From a failed request to the next one for the same markets. */
const RETRY_DELAY = 1000;
/** The offer may tell the names of a new market a moment late: so many answers lack those of one that it doesn't know. */
const MOST_MISSES = 3;
/** Names that nobody has shown for one to two such times are forgotten. Their matches have ended, or come with their list. */
const UNUSED_TIME = 10 * 60_000;

/** The names of the markets that the app has met. Missing ones are loaded together. */
@Injectable({ providedIn: 'root' })
export class MarketsGlobalRequester {
  private readonly repository = inject(MarketsRepository);
  private readonly deviceType = inject(DeviceTypeService);

  private readonly marketsContainer = new Map<string, MarketWithNamesApi2>();
  /** Ids whose request is on its way. */
  private readonly requested = new Set<string>();
  /** Those whose market has moved since their request left: the answer may tell the former line. */
  private readonly moved = new Set<string>();
  /** How many answers in a row have left out a market that was asked for. */
  private readonly misses = new Map<string, number>();
  /** Ids that are worth another request. */
  private readonly failed$ = new Subject<readonly string[]>();
  private readonly lists = new Set<(matchId: string) => boolean>();
  /** Matches that no list has had, and of which nothing has come, since it was last looked. */
  private unused = new Set<string>();

  /** Takes the id of a market whose names someone needs. */
  readonly missingMarket$ = new Subject<string>();
  /** What has just been stored. */
  readonly marketsUpdated$ = new Subject<Descriptions>();
  readonly marketsForgotten$ = new Subject<Descriptions>();

  constructor() {
    this.missingMarket$
      .pipe(
        filter((id) => !this.requested.has(id)),
        collect<string>(COLLECT_TIME),
        mergeMap((ids) => this.request(ids)),
        takeUntilDestroyed(),
      )
      .subscribe((descriptions) => this.updateMarketsDesc(descriptions));
    interval(UNUSED_TIME)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.forgetUnused());
  }

  /** Keeps the names of a list's matches, until the function is called that this gives. */
  keepFor(hasMatch: (matchId: string) => boolean): () => void {
    this.lists.add(hasMatch);
    return () => this.lists.delete(hasMatch);
  }

  updateMarketsDesc(descriptions: Descriptions): void {
    if (descriptions.length > 0) {
      for (const market of descriptions) {
        this.marketsContainer.set(market.id, market);
        this.unused.delete(market.matchId);
      }
      this.marketsUpdated$.next(descriptions);
    }
  }

  /** Asks for names that tell the market's line of now. */
  renew(id: string): void {
    if (this.requested.has(id)) {
      this.moved.add(id);
    } else {
      this.missingMarket$.next(id);
    }
  }

  /** The same, again after each failure until there are new names. Gives nothing. */
  keepRenewing(id: string): Observable<never> {
    const isAnswered = (descriptions: Descriptions) => descriptions.some((market) => market.id === id);
    return this.failuresOf(id).pipe(
      startWith(undefined),
      takeUntil(this.marketsUpdated$.pipe(filter(isAnswered))),
      tap(() => this.renew(id)),
      ignoreElements(),
    );
  }

  /** All that are known, again when their number changes. */
  getMarkets(): Observable<Descriptions> {
    const list = () => [...this.marketsContainer.values()];
    return defer(() => this.marketsUpdated$.pipe(map(list), distinctByLength(), startWith(list())));
  }

  /** One value, as soon as it is there. When the market has moved to another line, names that are newer than that. */
  getMarket(id: string, line?: MarketApi2['line']): Observable<MarketWithNamesApi2> {
    return defer(() => {
      const known = this.marketsContainer.get(id);
      const isOfOtherLine = (market?: MarketWithNamesApi2) => isFilled(line) && String(market?.line) !== String(line);
      const isOutdated = isOfOtherLine(known);
      if (known && isOutdated) {
        this.renew(id);
      }
      return this.waitFor(id, () => {
        const found = this.marketsContainer.get(id);
        const isTooOld = found === known || (this.moved.has(id) && isOfOtherLine(found));
        return isOutdated && isTooOld ? undefined : found;
      });
    });
  }

  /** One list in the order of the ids, as soon as all are there. */
  getMarketsForIds(ids: readonly string[]): Observable<Descriptions> {
    return ids.length > 0 ? forkJoin(ids.map((id) => this.getMarket(id))) : of([]);
  }

  /** What `find` gives, as soon as it gives something. Until then the market's names are asked for. */
  waitFor<Found>(marketId: string, find: () => Found | undefined): Observable<Found> {
    return defer(() => {
      const found = find();
      return found === undefined ? this.askUntil(marketId, find) : of(found);
    });
  }

  private askUntil<Found>(marketId: string, find: () => Found | undefined): Observable<Found> {
    return new Observable((subscriber) => {
      const asks$ = this.failuresOf(marketId).pipe(startWith(undefined));
      subscriber.add(this.marketsUpdated$.pipe(map(find), filterDefined(), take(1)).subscribe(subscriber));
      subscriber.add(asks$.subscribe(() => this.missingMarket$.next(marketId)));
    });
  }

  /** When it is time to ask again. */
  private failuresOf(id: string): Observable<unknown> {
    return this.failed$.pipe(
      filter((ids) => ids.includes(id)),
      delay(RETRY_DELAY),
    );
  }

  private forgetUnused(): void {
    const markets = [...this.marketsContainer.values()];
    const isUsed = (matchId: string) => [...this.lists].some((hasMatch) => hasMatch(matchId));
    const unused = new Set(markets.map(({ matchId }) => matchId).filter((matchId) => !isUsed(matchId)));
    const forgotten = markets.filter(({ matchId }) => unused.has(matchId) && this.unused.has(matchId));
    this.unused = unused;
    if (forgotten.length > 0) {
      forgotten.forEach(({ id }) => this.marketsContainer.delete(id));
      this.marketsForgotten$.next(forgotten);
    }
  }

  private request(ids: readonly string[]): Observable<Descriptions> {
    const requests =
      ids.length === 1 || this.deviceType.device === Device.terminal
        ? ids.map((id) => this.track([id], this.repository.getMarketDescById(id).pipe(map((market) => [market]))))
        : [this.track(ids, this.repository.getMarketsDescByIds(ids))];
    return forkJoin(requests).pipe(map((answers) => answers.flat()));
  }

  /** A failed request gives an empty list. */
  private track(ids: readonly string[], request$: Observable<Descriptions>): Observable<Descriptions> {
    for (const id of ids) {
      this.requested.add(id);
      this.moved.delete(id);
    }
    return request$.pipe(
      catchError((error: unknown) => {
        if (error instanceof HttpErrorResponse && error.status === 404) {
          return of([]);
        }
        this.failed$.next(ids);
        return EMPTY;
      }),
      tap((answer) => this.countMisses(ids, answer)),
      defaultIfEmpty([]),
      finalize(() => ids.forEach((id) => this.endRequest(id))),
    );
  }

  private countMisses(ids: readonly string[], answer: Descriptions): void {
    answer.forEach(({ id }) => this.misses.delete(id));
    const missing = ids.filter((id) => !answer.some((market) => market.id === id));
    missing.forEach((id) => this.misses.set(id, (this.misses.get(id) ?? 0) + 1));
    this.failed$.next(missing.filter((id) => this.misses.get(id)! < MOST_MISSES));
  }

  private endRequest(id: string): void {
    this.requested.delete(id);
    if (this.moved.has(id)) {
      this.missingMarket$.next(id);
    }
  }
}
