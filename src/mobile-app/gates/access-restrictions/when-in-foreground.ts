import { inject } from '@angular/core';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { distinctUntilChanged, filter, Observable, skip, startWith } from 'rxjs';

/** For a gate that is asked about at once, and again whenever the app comes back from the background. */
export function whenInForeground(): Observable<unknown> {
  return inject(VisibilityService)
    .activityChange()
    .pipe(distinctUntilChanged(), skip(1), filter(Boolean), startWith(true));
}
