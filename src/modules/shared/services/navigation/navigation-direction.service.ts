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
import { NumberedHistoryStrategy } from './numbered-history.strategy';

type BackDirection = NavigationDirectionTypes.backByBrowserButton | NavigationDirectionTypes.backByBreadcrumb;

/** How the shown page was reached. A screen reads it while it is created: the direction stands from the first moment. */
@Injectable({ providedIn: 'root' })
export class NavigationDirectionService {
  private readonly directionSubject$ = new BehaviorSubject(NavigationDirectionTypes.forwardByRouter);
  /** A step back is under way: its navigation is no step forward. */
  private isGoingBack = false;
  private readonly history = inject(NumberedHistoryStrategy);
  /** Of the shown page in the browser's history. */
  private entryNumber = this.history.getEntryNumber();

  constructor() {
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => this.follow(event));
    const steps = inject(Location).subscribe(({ pop }) => {
      if (pop && this.history.getEntryNumber() <= this.entryNumber) {
        this.goBack(NavigationDirectionTypes.backByBrowserButton);
      }
    });
    inject(DestroyRef).onDestroy(() => steps.unsubscribe());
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
      const entryNumber = this.history.getEntryNumber();
      const step = Math.sign(entryNumber - this.entryNumber);
      this.entryNumber = entryNumber;
      if (event instanceof NavigationSkipped && step !== 0) {
        // A closed dialog leaves its page in the history twice: one press of the browser's button passes over both.
        this.history.historyGo(step);
      }
    }
  }
}

/** Whether the router has come to rest: after a redirect or in favour of a newer navigation it goes on. */
function isEnd(event: Event): boolean {
  return event instanceof NavigationCancel
    ? event.code !== NavigationCancellationCode.Redirect &&
        event.code !== NavigationCancellationCode.SupersededByNewNavigation
    : event instanceof NavigationEnd || event instanceof NavigationError || event instanceof NavigationSkipped;
}
