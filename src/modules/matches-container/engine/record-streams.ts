import { Observable, ReplaySubject } from 'rxjs';

interface RecordStream<Item> {
  readonly records$: ReplaySubject<Item>;
  isHeld: boolean;
}

/**
 * A stream for each record, so that a changed record draws its own row alone.
 * The stream of a record that was dropped lives on, with its last value, while somebody follows it.
 */
export class RecordStreams<Item> {
  private readonly streams = new Map<string, RecordStream<Item>>();

  next(id: string, record: Item): void {
    const stream = this.stream(id);
    stream.isHeld = true;
    stream.records$.next(record);
  }

  /** The record and its changes; of an unknown one, from the moment it arrives. */
  watch(id: string): Observable<Item> {
    return new Observable((subscriber) => {
      const stream = this.stream(id);
      const watcher = stream.records$.subscribe(subscriber);
      return () => {
        watcher.unsubscribe();
        this.dropIfUnused(id, stream);
      };
    });
  }

  /** Tells whoever still follows a dropped record what has become of it. */
  tellLast(id: string, record: Item): void {
    this.streams.get(id)?.records$.next(record);
  }

  drop(id: string): void {
    const stream = this.streams.get(id);
    if (stream) {
      stream.isHeld = false;
      this.dropIfUnused(id, stream);
    }
  }

  private stream(id: string): RecordStream<Item> {
    let stream = this.streams.get(id);
    if (!stream) {
      stream = { records$: new ReplaySubject<Item>(1), isHeld: false };
      this.streams.set(id, stream);
    }
    return stream;
  }

  private dropIfUnused(id: string, stream: RecordStream<Item>): void {
    if (!stream.isHeld && !stream.records$.observed) {
      this.streams.delete(id);
    }
  }
}
