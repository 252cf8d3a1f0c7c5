/// <reference types="google.maps" />
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { ScriptLoadService } from '@modules/shared/services/scripts/script-load.service';
import { ignoreElements, merge, Observable, ReplaySubject, take, timeout } from 'rxjs';

export type MapsLibrary = typeof google.maps;

/** The script calls it when the library is complete, which may be after it has loaded. */
const CALLBACK = 'googleMapsApiProvider';

/** Loads the maps library with the first map. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsService {
  private readonly scripts = inject(ScriptLoadService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly library$ = new ReplaySubject<MapsLibrary>(1);

  /** Fails when the provider can't be reached or stays silent, and can then be asked again. */
  fetchGoogleMapsApi(): Observable<MapsLibrary> {
    Object.assign(window, { [CALLBACK]: () => this.library$.next(google.maps) });
    const script$ = this.scripts.requireScript(this.createUrl()).pipe(ignoreElements());
    return merge(this.library$, script$).pipe(take(1), timeout(ANSWER_LIMIT));
  }

  private createUrl(): string {
    const { googleMapsApiKey, providerScripts } = this.environment;
    return `${providerScripts.maps}?${new URLSearchParams({ key: googleMapsApiKey, callback: CALLBACK })}`;
  }
}
