import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { BehaviorSubject, Observable } from 'rxjs';

/** What browsers tell of their history. Older ones don't: there each of their steps counts as one back. */
interface HistoryWindow {
  readonly navigation?: { readonly currentEntry: { readonly index: number } | null };
}

type BackDirection = NavigationDirectionTypes.backByBrowserButton | NavigationDirectionTypes.backByBreadcrumb;

/** How the shown page was reached. A screen reads it while it is created: the direction stands from the first moment. */
@Injectable({ providedIn: 'root' })
export class NavigationDirectionService {
  private readonly directionSubject$ = new BehaviorSubject(NavigationDirectionTypes.forwardByRouter);
  /** A step back is under way: its navigation is no step forward. */
  private isGoingBack = false;
  /** Where the shown page stands in the browser's history. */
  private historyIndex = currentHistoryIndex();

  constructor() {
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => this.follow(event));
    const history = inject(Location).subscribe(({ pop }) => {
      if (pop && !(currentHistoryIndex() > this.historyIndex)) {
        this.goBack(NavigationDirectionTypes.backByBrowserButton);
      }
    });
    inject(DestroyRef).onDestroy(() => history.unsubscribe());
  }

  getDirection(): Observable<NavigationDirectionTypes> {
    return this.directionSubject$.asObservable();
  }

  /** To be called just before a navigation that goes back along the breadcrumb. */
  setNavigateFromBreadcrumb(): void {
    this.goBack(NavigationDirectionTypes.backByBreadcrumb);
  }

  private goBack(direction: BackDirection): void {
    if (!this.isGoingBack) {
      this.isGoingBack = true;
      this.directionSubject$.next(direction);
    }
  }

  private follow(event: Event): void {
    if (event instanceof NavigationStart && !this.isGoingBack) {
      this.directionSubject$.next(NavigationDirectionTypes.forwardByRouter);
    } else if (isEnd(event)) {
      this.isGoingBack = false;
      this.historyIndex = currentHistoryIndex();
    }
  }
}

function currentHistoryIndex(): number {
  return (window as HistoryWindow).navigation?.currentEntry?.index ?? NaN;
}

/** Whether the router has come to rest: after a redirect or in favour of a newer navigation it goes on. */
function isEnd(event: Event): boolean {
  return event instanceof NavigationCancel
    ? event.code !== NavigationCancellationCode.Redirect &&
        event.code !== NavigationCancellationCode.SupersededByNewNavigation
    : event instanceof NavigationEnd || event instanceof NavigationError || event instanceof NavigationSkipped;
}
