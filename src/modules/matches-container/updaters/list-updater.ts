import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { BehaviorSubject, EMPTY, Observable, Subject, switchMap } from 'rxjs';
import { LiveRecords } from '../live-records';
import { PackageSource } from '../package-source';

/** One list of a screen's engine: each answer of its start source takes the place of all that it holds. */
export abstract class ListUpdater<Item> {
  private readonly packages = inject(PackageSource);
  private readonly sources$ = new Subject<Observable<readonly Item[]>>();

  startSource$: Observable<readonly Item[]> = EMPTY;
  /** Whether there has been an answer. */
  readonly setupFromSource$ = new BehaviorSubject(false);

  protected readonly records: LiveRecords<Item>;

  constructor(private readonly idOf: (record: Item) => string) {
    this.records = new LiveRecords(idOf);
    this.sources$
      .pipe(
        switchMap((source$) => source$.pipe(catchToEmpty())),
        takeUntilDestroyed(),
      )
      .subscribe((list) => this.start(list));
  }

  /** Follows the start source, in place of the one before. The list at hand stays until the first answer. */
  init(): void {
    this.sources$.next(this.startSource$);
  }

  protected start(list: readonly Item[]): void {
    const { askedAt } = this.packages;
    this.records.replaceAll(
      list.map((record) => {
        const held = this.records.heardSince(this.idOf(record), askedAt);
        return held ? this.withSocketValues(record, held) : record;
      }),
    );
    this.setupFromSource$.next(true);
  }

  /** The record of an answer that may be older than what the socket has told. */
  protected withSocketValues(_record: Item, held: Item): Item {
    return held;
  }
}
