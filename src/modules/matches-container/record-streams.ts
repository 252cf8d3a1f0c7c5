import { BehaviorSubject, Observable } from 'rxjs';

/**
 * A stream for each record, so that a changed record draws its own row alone.
 * The stream of a record that is gone lives on while somebody follows it.
 */
export class RecordStreams<Item> {
  private readonly streams = new Map<string, BehaviorSubject<Item | undefined>>();

  next(id: string, record: Item): void {
    this.stream(id).next(record);
  }

  /** The record and its changes; of an unknown one, from the moment it arrives. */
  watch(id: string): Observable<Item> {
    return new Observable((subscriber) => {
      const stream = this.stream(id);
      const watcher = stream.subscribe((record) => {
        if (record !== undefined) {
          subscriber.next(record);
        }
      });
      return () => {
        watcher.unsubscribe();
        this.dropIfUnused(id, stream);
      };
    });
  }

  /** Forgets the record. Those who follow its stream are told of no change, unless it returns. */
  delete(id: string): void {
    const stream = this.streams.get(id);
    stream?.next(undefined);
    if (stream) {
      this.dropIfUnused(id, stream);
    }
  }

  private stream(id: string): BehaviorSubject<Item | undefined> {
    let stream = this.streams.get(id);
    if (!stream) {
      stream = new BehaviorSubject<Item | undefined>(undefined);
      this.streams.set(id, stream);
    }
    return stream;
  }

  private dropIfUnused(id: string, stream: BehaviorSubject<Item | undefined>): void {
    if (!stream.observed && stream.value === undefined) {
      this.streams.delete(id);
    }
  }
}
