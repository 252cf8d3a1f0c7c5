import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { getCmsAppType } from '@modules/core/device/misc';
import { catchError, firstValueFrom, map, of, timeout } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';
import { CmsRoute, readCmsRoutes } from './cms-route';

/** The app starts without the editors' pages when their file takes longer. */
const ANSWER_LIMIT = 5000;

/** The pages that editors have added, as they were when the app started. */
@Injectable({ providedIn: 'root' })
export class CmsRoutesFileService {
  private readonly helper = inject(EnvironmentHelper);
  private cmsRoutes?: Promise<readonly CmsRoute[]>;

  /** The file is read once for the life of the page, and counts as empty when that fails. */
  getCmsRoutes(): Promise<readonly CmsRoute[]> {
    this.cmsRoutes ??= firstValueFrom(
      fromFetch(this.getAddress(), { selector: (answer) => (answer.ok ? answer.json() : of([])) }).pipe(
        timeout(ANSWER_LIMIT),
        map(readCmsRoutes),
        catchError(() => of([])),
      ),
    );
    return this.cmsRoutes;
  }

  private getAddress(): string {
    const { environment, config } = this.helper;
    const folder = `${this.helper.resolveCmsApi()}${config.locale}/${environment.cms.jsonPath}`;
    return `${folder}/${getCmsAppType(config)}-cms-routes.json`;
  }
}
