import { inject, Injectable, OnDestroy } from '@angular/core';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { distinctUntilChanged, filter, map, merge, Observable, Subject, switchMap, takeUntil } from 'rxjs';

/** Tells the updaters of one list when to follow the sockets. */
@Injectable()
export class CommonUpdater implements OnDestroy {
  /** The phone app reports each change twice. */
  private readonly isActive$ = inject(VisibilityService).isAppActive().pipe(distinctUntilChanged());
  private readonly destroyed$ = new Subject<void>();

  ngOnDestroy(): void {
    this.destroyed$.next();
  }

  /** The app is active, now or again. */
  doStart(): Observable<void> {
    return this.isActive$.pipe(
      filter(Boolean),
      map(() => undefined),
    );
  }

  /** The app is in the background, or the list is gone. */
  doStop(): Observable<void> {
    return merge(this.isActive$.pipe(filter((active) => !active)), this.destroyed$).pipe(map(() => undefined));
  }

  /** Follows the channels from each start to the next stop. */
  whileActive<Item>(channels$: Observable<Item>): Observable<Item> {
    return this.doStart().pipe(switchMap(() => channels$.pipe(takeUntil(this.doStop()))));
  }
}
