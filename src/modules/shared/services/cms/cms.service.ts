import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { getCmsAppType } from '@modules/core/device/misc';
import { AccessRestrictionsContent } from '@modules/shared/models/access-restrictions-content';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, map, Observable, shareReplay, switchMap, take, throwError } from 'rxjs';
import { CmsFileName } from './cms-file-name';

const NOTICE_STYLE = 'background: #eeeeee; color: #f96262';

/** An entry of the file "languages". */
export interface CmsLanguages {
  /** Codes of the languages that the operator offers in the user's country. */
  readonly languages?: readonly string[];
}

/**
 * The editors' files: one a topic, language and kind of app, in the version for the user's country. They come as
 * they are written, a blank one as an empty text; whoever reads one knows its shape.
 */
@Injectable({ providedIn: 'root' })
export class CmsService {
  private readonly http = inject(HttpClient);
  private readonly authorization = inject(AuthorizationService);
  private readonly helper = inject(EnvironmentHelper);

  /** The pages that editors have added to the app. */
  readonly cmsRoutes$ = this.getJSONDataWithCountryChangeWatch<unknown>(CmsFileName.cmsRoutes).pipe(shareReplay(1));

  getAvailableLanguages(): Observable<readonly CmsLanguages[] | ''> {
    return this.getJsonData(CmsFileName.languages);
  }

  getMobileAppAccessRestrictionsContent(): Observable<AccessRestrictionsContent | ''> {
    return this.getJsonData(CmsFileName.appAccessRestrictionsContent);
  }

  private getJsonData<File>(name: CmsFileName): Observable<File | ''> {
    return this.fetchData(name, this.authorization.getUserCountryWithDefault().pipe(take(1)));
  }

  private getJSONDataWithCountryChangeWatch<File>(name: CmsFileName): Observable<File | ''> {
    return this.fetchData(name, this.authorization.getUserCountryWithDefault());
  }

  /** The file anew for each country, and only for the latest. */
  private fetchData<File>(name: CmsFileName, countries: Observable<string>): Observable<File | ''> {
    const url = this.getUrl(name);
    return countries.pipe(
      switchMap((country) => this.http.get<File | null>(url, { params: { country: country.toLowerCase() } })),
      map((file) => file ?? this.replaceBlankFile(name, url)),
      catchError((error: unknown) => this.handleError(error, url)),
    );
  }

  private getUrl(name: CmsFileName): string {
    const { config, environment } = this.helper;
    return `${this.helper.resolveCmsApi()}${config.locale}/${environment.cms.jsonPath}/${getCmsAppType(config)}-${name}.json`;
  }

  private replaceBlankFile(name: CmsFileName, url: string): '' {
    console.log(`%c Blank json file: ${name} on url: ${url}`, NOTICE_STYLE);
    return '';
  }

  private handleError(error: unknown, url: string): Observable<never> {
    console.log(`%c cannot load json file: ${url}`, NOTICE_STYLE);
    return throwError(() => error);
  }
}
