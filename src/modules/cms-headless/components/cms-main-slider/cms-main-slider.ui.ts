import { inject, Injectable } from '@angular/core';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { CmsMainSlide } from '@modules/shared/models/cms-main-slide';
import { CmsMainSliders } from '@modules/shared/models/cms-main-sliders';
import { CmsHeadlessRepository } from '@modules/shared/services/cms/cms-headless-repository.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, defer, distinctUntilChanged, map, Observable, of } from 'rxjs';
import { forWhoeverLooks } from './for-whoever-looks';

/** What the slider of the home page shows. */
@Injectable({ providedIn: 'root' })
export class CmsMainSliderUi {
  private readonly repository = inject(CmsHeadlessRepository);
  private readonly authorization = inject(AuthorizationService);

  readonly isLoggedIn$ = this.authorization.isLoggedIn.asObservable();

  /** The slides of a view for whoever looks at it, from the moment on when that is known. None when they can't be loaded. */
  getMainSlides(viewId: keyof CmsMainSliders): Observable<readonly CmsMainSlide[]> {
    return defer(() => this.repository.getMainSlides()).pipe(
      map((sliders) => sliders[viewId] ?? []),
      catchError((error: unknown) => {
        console.error('The slides of the home page could not be loaded:', error);
        return of([]);
      }),
      forWhoeverLooks(this.authorization),
      distinctUntilChanged<readonly CmsMainSlide[]>(deepEqual),
    );
  }
}
