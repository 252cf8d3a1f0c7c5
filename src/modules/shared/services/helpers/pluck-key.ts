import { map, Observable } from 'rxjs';

export function pluckKey<K extends PropertyKey>(key: K) {
  return <T extends Readonly<Record<K, unknown>>>(source: Observable<T>): Observable<T[K]> =>
    source.pipe(map((value) => value[key]));
}
