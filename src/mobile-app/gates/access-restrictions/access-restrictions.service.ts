/*
 * Merges the decisions of three independent gates into one mode, which it publishes and mirrors as
 * a class on the body. Any gate that decides anew causes the mode to be worked out again from the
 * latest answer of all three.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { BehaviorSubject, combineLatest } from 'rxjs';
import { AccessRestrictionMode } from './access-restriction-mode.enum';
import { AppClosedService } from './app-closed.service';
import { CmsBlockingService } from './cms-blocking.service';
import { GeoBlockingService } from './geo-blocking.service';

/** Whether the app is open, or which gate closes it. */
@Injectable({ providedIn: 'root' })
export class AccessRestrictionsService {
  private readonly document = inject(DOCUMENT);

  /** Unset until all gates have decided. */
  readonly currentAccessRestrictionMode$ = new BehaviorSubject<AccessRestrictionMode | undefined>(undefined);

  constructor() {
    // The position gate holds a boolean from the start, while the other two begin as undefined and
    // must be filtered. The order here has to match the parameters of the method below, since the
    // array is spread into them.
    combineLatest([
      inject(GeoBlockingService).blockApp$,
      inject(CmsBlockingService).blockApp$.pipe(filterDefined()),
      inject(AppClosedService).blockApp$.pipe(filterDefined()),
    ])
      .pipe(takeUntilDestroyed())
      .subscribe((blocks) => this.checkMobileAppAccessRestrictionMode(...blocks));
  }

  checkMobileAppAccessRestrictionMode(isGeoBlocked: boolean, isCmsBlocked: boolean, isAppClosed: boolean): void {
    // The first closed gate in this order wins: with position and editors both closed but the app
    // not, the result is cmsBlocking.
    const mode = isAppClosed
      ? AccessRestrictionMode.appClosed
      : isCmsBlocked
        ? AccessRestrictionMode.cmsBlocking
        : isGeoBlocked
          ? AccessRestrictionMode.geoBlocking
          : AccessRestrictionMode.unblocked;
    // The class is set first, so whoever reacts to the mode finds the body already up to date.
    this.updateBodyElement(mode);
    // Repeats are not held back: a gate that confirms its decision makes the same mode go out
    // again.
    this.currentAccessRestrictionMode$.next(mode);
  }

  private updateBodyElement(mode: AccessRestrictionMode): void {
    const isRestricted = mode !== AccessRestrictionMode.unblocked;
    // The second argument sets or removes the class outright, so a repeated mode does not flip it.
    this.document.body.classList.toggle('access-restriction-mode', isRestricted);
  }
}
