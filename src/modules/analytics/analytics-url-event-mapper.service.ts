import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { zip } from 'rxjs';

/** Events that the editors have named for certain addresses. */
@Injectable({ providedIn: 'root' })
export class AnalyticsUrlEventMapper {
  private readonly events$ = inject(CmsService).getAnaliticsEvents();
  private readonly navigationEnds$ = inject(Router).events.pipe(filterNavigationEnd);
  private readonly destroyRef = inject(DestroyRef);

  /** Each list of events serves for one page: the first for the page that the app starts with. */
  catchUrl(analytics: { sendCustomAnalitics(name: string): void }): void {
    zip(this.events$, this.navigationEnds$)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([events, navigation]) => {
        const name = events.find(({ url }) => url === navigation.url)?.gtagEventName;
        if (name) {
          analytics.sendCustomAnalitics(name);
        }
      });
  }
}
