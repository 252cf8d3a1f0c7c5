import { Observable } from 'rxjs';
import { InteropSb34Stream } from './interop-sb34-stream';

/** One of our own streams that follows a stream of the host application for as long as somebody listens. */
export function fromInterop<T>(hostStream: InteropSb34Stream<T>): Observable<T> {
  return new Observable((subscriber) => {
    const listener = hostStream.listen(
      (value) => subscriber.next(value),
      (error) => subscriber.error(error),
      () => subscriber.complete(),
    );
    return () => {
      if (listener) {
        hostStream.removeListener(listener);
      }
    };
  });
}
