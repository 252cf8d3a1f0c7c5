import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, distinctUntilChanged, map, Observable, switchMap, take, throwError } from 'rxjs';
import { getCmsAppType } from '../../device/app-type';
import { UnderscoreToCamelCaseService } from '../converters/underscore-to-camel-case.service';
import { CmsFileName } from './cms-file-name';
import { CmsHeadlessService } from './cms-headless.service';

const NOTICE_STYLE = 'background: #eeeeee; color: #f96262';

/** What stands for a file that editors have left blank; in editions with the headless content service a record without keys. */
type Blank = '' | Readonly<Record<string, never>>;

/**
 * Reads the content service's files: one a topic, language and kind of app, in the version for the user's country. In
 * editions with the headless content service one document holds them all, and every read follows its changes.
 */
export abstract class CmsFileReader {
  protected readonly helper = inject(EnvironmentHelper);
  private readonly http = inject(HttpClient);
  private readonly user = inject(UserQueries);
  private readonly headlessService = inject(CmsHeadlessService);
  private readonly converter = inject(UnderscoreToCamelCaseService);

  /** The file for the country that the user is in now. */
  protected getJsonData<File>(name: CmsFileName, withAppType = true): Observable<File | Blank> {
    const url = this.getUrl(name, withAppType);
    return this.user.getUserCountryWithDefault().pipe(
      take(1),
      switchMap((country) => this.fetchData<File>(url, name, country)),
      catchError((error: unknown) => this.handleError(error, url)),
    );
  }

  /** The file anew for each country that the user is in, and only for the latest. */
  protected getJSONDataWithCountryChangeWatch<File>(name: CmsFileName, withAppType = true): Observable<File | Blank> {
    const url = this.getUrl(name, withAppType);
    return this.user.getUserCountryWithDefault().pipe(
      distinctUntilChanged(),
      switchMap((country) => this.fetchData<File>(url, name, country)),
      catchError((error: unknown) => this.handleError(error, url)),
    );
  }

  private getUrl(name: CmsFileName, withAppType: boolean): string {
    const { config, environment } = this.helper;
    const prefix = withAppType ? `${getCmsAppType(config)}-` : '';
    return `${this.helper.resolveCmsApi()}${config.locale}/${environment.cms.jsonPath}/${prefix}${name}.json`;
  }

  private fetchData<File>(url: string, name: CmsFileName, country: string): Observable<File | Blank> {
    if (!this.helper.environment.cmsHeadlessApiEnabled) {
      return this.fetchDataFromJson(url, name, country);
    }
    const key = this.converter.dashCaseToCamelCase(name);
    return this.headlessService.sbDeprecatedData$.pipe(map((files) => (files[key] as File | null | undefined) || {}));
  }

  private fetchDataFromJson<File>(url: string, name: CmsFileName, country: string): Observable<File | ''> {
    return this.http
      .get<File | null>(url, { params: { country: country.toLowerCase() } })
      .pipe(map((file) => file ?? this.replaceBlankFile(name, url)));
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
