import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { keptOnDevice } from '@modules/shared/services/storage/browser-storage';
import { fromEvent, map, merge } from 'rxjs';

const LAST_LOCATION = 'lastLocation';

/** The app is in the foreground between the phone's "resume" and "pause", whatever the page's own visibility says. */
@Injectable({ providedIn: 'root' })
export class BackgroundReloadService extends VisibilityService {
  constructor() {
    super();
    this.openLastLocation(inject(Router));
  }

  protected override watchVisibilityChange(): void {
    const document = inject(DOCUMENT);
    merge(fromEvent(document, 'pause').pipe(map(() => false)), fromEvent(document, 'resume').pipe(map(() => true)))
      .pipe(takeUntilDestroyed())
      .subscribe((active) => {
        this.visibilityChangeSubject$.next(active);
        this.activityChangeSubject$.next(active);
      });
  }

  /** An address that was left for this start is opened once. */
  private openLastLocation(router: Router): void {
    const url = keptOnDevice.get(LAST_LOCATION);
    if (url) {
      keptOnDevice.delete(LAST_LOCATION);
      void router.navigateByUrl(url);
    }
  }
}
