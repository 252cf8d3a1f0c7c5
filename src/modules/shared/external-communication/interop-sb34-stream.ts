import { Observable, Subscription } from 'rxjs';

/** What a listener handed to a stream; the stream gives it back as the handle to remove the listener by. */
export interface InteropListener<T> {
  readonly onData: (value: T) => void;
  readonly onError: (error: unknown) => void;
  readonly onDone: () => void;
}

/** A stream of the host application, which may run another version of our stream library, or none. */
export interface InteropSb34Stream<T> {
  /** No handle: the stream has stopped. */
  listen(
    onData: (value: T) => void,
    onError: (error: unknown) => void,
    onDone: () => void,
  ): InteropListener<T> | undefined;
  removeListener(listener: InteropListener<T>): void;
}

/** One of the app's own streams, in the form that the host application listens to. */
export class AppInteropStream<T> implements InteropSb34Stream<T> {
  private _listeners: readonly InteropListener<T>[] = [];
  private _stopped = false;
  private _subscription?: Subscription;

  static fromRx<T>(source: Observable<T>): AppInteropStream<T> {
    const stream = new AppInteropStream<T>();
    stream.setSubscription(
      source.subscribe({
        next: (value) => stream.addData(value),
        error: (error) => stream.addError(error),
        complete: () => stream.close(),
      }),
    );
    return stream;
  }

  listen(
    onData: (value: T) => void,
    onError: (error: unknown) => void,
    onDone: () => void,
  ): InteropListener<T> | undefined {
    if (this._stopped) {
      console.warn('INTEROP IS STOPPED', this);
      return undefined;
    }
    const listener = { onData, onError, onDone };
    this._listeners = [...this._listeners, listener];
    return listener;
  }

  removeListener(listener: InteropListener<T>): void {
    this._listeners = this._listeners.filter((one) => one !== listener);
  }

  addData(value: T): void {
    this._listeners.forEach((listener) => listener.onData(value));
  }

  addError(error: unknown): void {
    this._listeners.forEach((listener) => listener.onError(error));
  }

  addDone(): void {
    this._listeners.forEach((listener) => listener.onDone());
  }

  close(): void {
    this.addDone();
    this._listeners = [];
    this._subscription?.unsubscribe();
    this._stopped = true;
  }

  setSubscription(subscription: Subscription): void {
    this._subscription = subscription;
  }
}
