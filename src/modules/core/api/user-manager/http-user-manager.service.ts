import { HttpClient, HttpHeaders, HttpParameterCodec, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ProductType } from '@modules/shared/enums/product-type.enum';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { defer, finalize, Observable } from 'rxjs';
import { PageLoadingBarService } from '../../page-loading-bar.service';
import { appendFormValues, toFormData } from './form-values';

export interface UserManagerOptions {
  /** Shows the page's loading bar while the request runs. */
  readonly loadingBar?: boolean;
  /** Beside the standard ones. */
  readonly headers?: Readonly<Record<string, string>>;
}

/** What GET and POST take besides. */
export interface UserManagerTransportOptions extends UserManagerOptions {
  readonly params?: Readonly<Record<string, string | number | boolean>>;
  /** "text" for an answer that isn't JSON. */
  readonly responseType?: 'json' | 'text';
  /** The request goes on when the page is left. */
  readonly keepalive?: boolean;
  /** "no-store" for what the browser must not answer from its cache. It counts only on pages where some would do that. */
  readonly cache?: RequestCache;
}

const STANDARD_OPTIONS: UserManagerTransportOptions = { loadingBar: true };
const FORM = 'application/x-www-form-urlencoded';
const MULTIPART_FORM = 'multipart/form-data';

/** Sends the requests to the user, wallet and payment APIs, in the form that all three expect. */
@Injectable({ providedIn: 'root' })
export class HttpUserManagerService {
  private readonly http = inject(HttpClient);
  private readonly loadingBar = inject(PageLoadingBarService);
  private readonly language = mapLang(inject(EnvironmentHelper).config.locale);

  readonly productType = ProductType.sportsbook;

  /** Sends the standard headers alone. */
  get<Answer>(url: string, options = STANDARD_OPTIONS): Observable<Answer> {
    const { loadingBar, params, responseType } = options;
    // Elsewhere the answer comes sooner without it.
    const cache = isFromHistory() ? options.cache : undefined;
    return this.request('GET', url, { loadingBar, params, responseType, cache });
  }

  /** The body goes out as it is: a text from `createUrlEncoding`, a form, or a record with the type "application/json". */
  post<Answer>(url: string, body: unknown, options = STANDARD_OPTIONS): Observable<Answer> {
    return this.request('POST', url, options, body);
  }

  postFormData<Answer>(url: string, form: FormData, options = STANDARD_OPTIONS): Observable<Answer> {
    const headers = {
      ...options.headers,
      'Content-Type': MULTIPART_FORM,
      Accept: 'application/json, text/javascript, */*',
    };
    return this.post(url, form, { ...options, headers });
  }

  put<Answer>(url: string, body: unknown, options: UserManagerOptions = STANDARD_OPTIONS): Observable<Answer> {
    return this.request('PUT', url, { loadingBar: options.loadingBar, headers: options.headers }, body);
  }

  options<Answer>(url: string, options: UserManagerOptions = STANDARD_OPTIONS): Observable<Answer> {
    return this.request('OPTIONS', url, { loadingBar: options.loadingBar, headers: options.headers });
  }

  delete<Answer>(url: string, options: UserManagerOptions = STANDARD_OPTIONS): Observable<Answer> {
    return this.request('DELETE', url, { loadingBar: options.loadingBar, headers: options.headers });
  }

  /** The text of a form. Lists go in only with `repeatArrays`, as one pair for each entry. */
  createUrlEncoding(values: object, repeatArrays = false, encoder?: HttpParameterCodec): string {
    return this.parseDataForUserManager(new HttpParams({ encoder }), values, repeatArrays).toString();
  }

  parseDataForUserManager(params: HttpParams, values: object, repeatArrays = false): HttpParams {
    return appendFormValues(params, values, repeatArrays);
  }

  convertFormValuesToFormData(values: object, skipNulls = false): FormData {
    return toFormData(values, skipNulls);
  }

  createHeaders(extraHeaders: Readonly<Record<string, string>> = {}): HttpHeaders {
    const csrfToken = readCookie('csrftoken');
    let headers = new HttpHeaders(extraHeaders)
      .set('Content-language', this.language)
      .set('Accept-Language', `pl-PL,${this.language}`)
      .set('x-translation-lang', this.language);
    if (csrfToken) {
      headers = headers.set('X-CSRFToken', csrfToken);
    }
    if (!headers.has('Content-Type')) {
      return headers.set('Content-Type', FORM);
    }
    // The browser has to name this type itself: only it knows the boundary between the fields.
    return headers.get('Content-Type') === MULTIPART_FORM ? headers.delete('Content-Type') : headers;
  }

  enableLoadingBar(isWanted: boolean | undefined, show: boolean): void {
    if (isWanted) {
      if (show) {
        this.loadingBar.showLoadingBar();
      } else {
        this.loadingBar.hideLoadingBar();
      }
    }
  }

  private request<Answer>(
    method: string,
    url: string,
    { loadingBar, headers, ...transport }: UserManagerTransportOptions,
    body?: unknown,
  ): Observable<Answer> {
    return defer(() => {
      this.enableLoadingBar(loadingBar, true);
      return this.http.request(method, url, {
        ...transport,
        body,
        headers: this.createHeaders(headers),
        withCredentials: true,
      }) as Observable<Answer>;
    }).pipe(finalize(() => this.enableLoadingBar(loadingBar, false)));
  }
}

/**
 * Whether somebody has gone back or forward to this page, or has got it back with a closed tab or the browser's last
 * session. Until it has loaded, browsers take from their cache then what they would ask for anew anywhere else.
 */
function isFromHistory(): boolean {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return visit?.type === 'back_forward';
}

function readCookie(name: string): string | undefined {
  const pair = document.cookie.split('; ').find((cookie) => cookie.startsWith(`${name}=`));
  return pair?.slice(name.length + 1);
}
