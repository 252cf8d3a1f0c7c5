import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { Loader } from '@modules/core/loading/loader';
import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { BehaviorSubject, defer, EMPTY, map, Observable, Subject, switchMap } from 'rxjs';
import { LiveRecords } from '../engine/live-records';

/**
 * One list of a screen's engine: each answer of its start source takes the place of all that it holds.
 * What the socket has told since the answer was asked for holds over the answer.
 */
export abstract class ListUpdater<Item, Change = Item> {
  private readonly packages = inject(Loader);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly sources$ = new Subject<Observable<readonly Item[]>>();

  startSource$: Observable<readonly Item[]> = EMPTY;
  /** Whether there has been an answer. */
  readonly setupFromSource$ = new BehaviorSubject(false);

  protected readonly records: LiveRecords<Item>;
  /** Also of records that the list doesn't hold. */
  protected readonly changes = new RecentChanges<Change>();

  constructor(
    private readonly idOf: (record: Item) => string,
    private readonly withChange: (record: Item, change: Change) => Item,
  ) {
    this.records = new LiveRecords(idOf);
    this.sources$
      .pipe(
        switchMap((source$) => source$.pipe(catchToEmpty())),
        takeUntilDestroyed(),
      )
      .subscribe((list) => this.start(list, this.changes.since(this.packages.askedAt)));
  }

  /** Follows the start source, in place of the one before. The list at hand stays until the first answer. */
  init(): void {
    this.sources$.next(this.startSource$);
  }

  protected start(list: readonly Item[], changes: ReadonlyMap<string, Change>): void {
    this.records.replaceAll(this.update(list, changes));
    this.setupFromSource$.next(true);
  }

  /** Records for the list that are asked for by themselves, until they come. */
  protected load(request$: Observable<readonly Item[]>): Observable<readonly Item[]> {
    return defer(() => {
      const askedAt = performance.now();
      return request$.pipe(map((list) => this.update(list, this.changes.since(askedAt))));
    }).pipe(keepTryingUnlessRefused(this.refresh$));
  }

  private update(list: readonly Item[], changes: ReadonlyMap<string, Change>): readonly Item[] {
    return list.map((record) => {
      const change = changes.get(this.idOf(record));
      return change ? this.withChange(record, change) : record;
    });
  }
}
