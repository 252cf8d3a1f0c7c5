import { inject, Injectable } from '@angular/core';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { askForContentReader } from '@modules/shared/services/helpers/ask-for-content-reader';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import {
  catchError,
  combineLatest,
  concat,
  distinctUntilChanged,
  EMPTY,
  map,
  Observable,
  of,
  shareReplay,
  switchMap,
  timer,
} from 'rxjs';
import { readSlides, Slide } from './slide';

const RETRY_INTERVAL = 3000;

/** The slides of the content file that are meant for whoever looks at the home page. */
@Injectable({ providedIn: 'root' })
export class SliderFileService {
  private readonly authorization = inject(AuthorizationService);
  private readonly helper = inject(HelperService);

  /** A file that can't be read counts as empty, and is asked for until it can. */
  readonly slides$: Observable<readonly Slide[]> = combineLatest([
    inject(CmsService).getSlider().pipe(map(readSlides)),
    this.authorization.sliderInfoResponseSubject$,
    this.authorization.isLoggedIn,
  ]).pipe(
    switchMap(([slides, user, isLoggedIn]) => {
      if (!user) {
        return askForContentReader(this.authorization);
      }
      // The answer about somebody comes a moment before the sign-in that it tells of.
      const isKnown = isLoggedIn === (user.status === GetInfoStatus.logged);
      return isKnown ? of(this.helper.filterCmsItemsByCountryAndUserRestrictions(slides, user)) : EMPTY;
    }),
    catchError((_, file$) => concat(of([]), timer(RETRY_INTERVAL).pipe(switchMap(() => file$)))),
    distinctUntilChanged<readonly Slide[]>(deepEqual),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
}
