import { Observable } from 'rxjs';

/** Emits at once, and whenever one of the elements has another size. */
export function watchSizes(...elements: readonly Element[]): Observable<void> {
  return new Observable((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    elements.forEach((element) => observer.observe(element));
    return () => observer.disconnect();
  });
}
