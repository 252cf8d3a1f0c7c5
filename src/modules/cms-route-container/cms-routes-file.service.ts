import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { START_LIMIT } from '@modules/shared/helpers/answer-limit';
import { catchError, firstValueFrom, map, of, timeout } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';
import { CmsRoute, readCmsRoutes } from './cms-route';
import { cmsRoutesAddress } from './cms-routes-address';

/** The pages that editors have added, as they were when the app started. */
@Injectable({ providedIn: 'root' })
export class CmsRoutesFileService {
  private readonly address = cmsRoutesAddress(inject(EnvironmentHelper));
  private cmsRoutes?: Promise<readonly CmsRoute[]>;

  /** The file is read once for the life of the page, and counts as empty when that fails or takes too long. */
  getCmsRoutes(): Promise<readonly CmsRoute[]> {
    this.cmsRoutes ??= this.address ? this.readFile(this.address) : Promise.resolve([]);
    return this.cmsRoutes;
  }

  private readFile(address: string): Promise<readonly CmsRoute[]> {
    return firstValueFrom(
      fromFetch(address, { selector: (answer) => (answer.ok ? answer.json() : of([])) }).pipe(
        timeout(START_LIMIT),
        map(readCmsRoutes),
        catchError(() => of([])),
      ),
    );
  }
}
