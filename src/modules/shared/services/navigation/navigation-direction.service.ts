import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { BehaviorSubject, Observable, filter } from 'rxjs';

type BackDirection = NavigationDirectionTypes.backByBrowserButton | NavigationDirectionTypes.backByBreadcrumb;

/** How the shown page was reached. A screen that a step back creates already reads the back direction. */
@Injectable({ providedIn: 'root' })
export class NavigationDirectionService {
  private readonly directionSubject$ = new BehaviorSubject(NavigationDirectionTypes.forwardByRouter);
  /** A step back is under way: the end of its navigation is no step forward. */
  private isGoingBack = false;

  constructor() {
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.endNavigation());
    const history = inject(Location).subscribe(({ pop }) => {
      if (pop) {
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

  private endNavigation(): void {
    if (!this.isGoingBack) {
      this.directionSubject$.next(NavigationDirectionTypes.forwardByRouter);
    }
    this.isGoingBack = false;
  }
}
