import { inject, Injectable } from '@angular/core';
import { CmsMainSliders } from '@modules/shared/models/cms-main-sliders';
import { CmsSeoSettings } from '@modules/shared/models/cms-seo-settings';
import { lastValueFrom, map, Observable } from 'rxjs';
import { CmsHeadlessService, CmsRedirectionsMap } from './cms-headless.service';

/** What features read from the headless content service. */
@Injectable({ providedIn: 'root' })
export class CmsHeadlessRepository {
  private readonly service = inject(CmsHeadlessService);
  private readonly redirectionsMap$ = this.service.getRedirectionsMap();

  getMainSlides(): Promise<CmsMainSliders> {
    return lastValueFrom(this.service.userData$.pipe(map(({ mainSliders }) => CmsMainSliders.fromJson(mainSliders))));
  }

  getSeoSettings(): Observable<CmsSeoSettings> {
    return this.service.seoSettings$;
  }

  /** Every subscriber asks anew. */
  getRedirectionsMap(): Observable<CmsRedirectionsMap> {
    return this.redirectionsMap$;
  }
}
