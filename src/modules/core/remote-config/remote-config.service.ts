import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { BehaviorSubject, EMPTY, Observable, catchError, tap, timeout } from 'rxjs';
import { activateRemoteConfig, getRemoteConfigValue } from './remote-config-value';

const FETCH_TIMEOUT = 60000;

/** Values that the operator changes without a new release. They are fetched once, when the service is created. */
@Injectable({ providedIn: 'root' })
export class RemoteConfigService {
  private readonly http = inject(HttpClient);
  private readonly url = inject(EnvironmentHelper).environment.remoteConfigUrl;

  /** Stays false in a run whose fetch failed: readers then have the values of the last run. */
  readonly fetchedAndActivated$ = new BehaviorSubject(false);

  constructor() {
    this.fetchAndActivate()
      .pipe(catchError(() => EMPTY))
      .subscribe(() => this.fetchedAndActivated$.next(true));
  }

  getValue(key: RemoteConfigKey): string | undefined {
    return getRemoteConfigValue(key);
  }

  private fetchAndActivate(): Observable<Record<string, string>> {
    return this.url
      ? this.http.get<Record<string, string>>(this.url).pipe(timeout(FETCH_TIMEOUT), tap(activateRemoteConfig))
      : EMPTY;
  }
}
