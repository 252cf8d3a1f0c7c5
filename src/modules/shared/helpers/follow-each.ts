import { Observable, OperatorFunction, Subscription } from 'rxjs';

/** Follows a stream for each key of the latest list. A key that stays in the list keeps its subscription. */
export function followEach<Key, Item>(follow: (key: Key) => Observable<Item>): OperatorFunction<readonly Key[], Item> {
  return (keys$) =>
    new Observable((subscriber) => {
      const followed = new Map<Key, Subscription>();
      subscriber.add(() => followed.forEach((subscription) => subscription.unsubscribe()));
      subscriber.add(
        keys$.subscribe({
          next: (keys) => {
            const listed = new Set(keys);
            for (const [key, subscription] of followed) {
              if (!listed.has(key)) {
                subscription.unsubscribe();
                followed.delete(key);
              }
            }
            for (const key of listed) {
              if (!followed.has(key)) {
                followed.set(
                  key,
                  follow(key).subscribe((item) => subscriber.next(item)),
                );
              }
            }
          },
          error: (error: unknown) => subscriber.error(error),
          complete: () => subscriber.complete(),
        }),
      );
    });
}
