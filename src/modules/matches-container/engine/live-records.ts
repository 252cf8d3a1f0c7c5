import { map, MonoTypeOperatorFunction, Observable, ReplaySubject, share } from 'rxjs';
import { throttleList } from './engine-timers';
import { RecordStreams } from './record-streams';

/** The records of a list in their order. Each has its own stream, which is immediate; the list itself keeps a pace. */
export class LiveRecords<Item> {
  readonly streams = new RecordStreams<Item>();

  private readonly records = new Map<string, Item>();
  private readonly changed$ = new ReplaySubject<void>(1);

  /** Begins with the list at hand, once there is one. */
  readonly list$: Observable<readonly Item[]>;

  constructor(
    private readonly idOf: (record: Item) => string,
    pace: MonoTypeOperatorFunction<void> = throttleList(),
  ) {
    this.list$ = this.changed$.pipe(
      pace,
      map(() => [...this.records.values()]),
      share({ connector: () => new ReplaySubject(1) }),
    );
  }

  get size(): number {
    return this.records.size;
  }

  get(id: string): Item | undefined {
    return this.records.get(id);
  }

  has(id: string): boolean {
    return this.records.has(id);
  }

  values(): Iterable<Item> {
    return this.records.values();
  }

  /** Takes the place of the whole list. */
  replaceAll(records: readonly Item[]): void {
    const left = new Set(this.records.keys());
    this.records.clear();
    for (const record of records) {
      const id = this.idOf(record);
      left.delete(id);
      this.records.set(id, record);
      this.streams.next(id, record);
    }
    left.forEach((id) => this.streams.drop(id));
    this.changed$.next();
  }

  /** A held record keeps its place, a new one comes last. */
  put(record: Item): void {
    const id = this.idOf(record);
    this.records.set(id, record);
    this.streams.next(id, record);
    this.changed$.next();
  }

  remove(id: string): void {
    if (this.records.delete(id)) {
      this.streams.drop(id);
      this.changed$.next();
    }
  }
}
