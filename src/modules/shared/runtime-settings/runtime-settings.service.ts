import { Injectable } from '@angular/core';
import { Observable, fromEvent, map, of, startWith, tap } from 'rxjs';
import { getRuntimeSettings } from './runtime-settings';

@Injectable({ providedIn: 'root' })
export class RuntimeSettingsService {
  readonly runtimeSettings = getRuntimeSettings();
  /** What the embedding page said last; unset until it has spoken. */
  private lastIsLoggedIn?: boolean;

  /** Whether the embedding page has a signed-in user, by its document event "isLoggedIn". */
  isLoggedIn(): Observable<boolean | undefined> {
    return fromEvent<CustomEvent<boolean>>(document, 'isLoggedIn').pipe(
      map(({ detail }) => detail),
      tap((isLoggedIn) => (this.lastIsLoggedIn = isLoggedIn)),
      startWith(this.lastIsLoggedIn),
    );
  }

  isMatchOfferEnabled(): Observable<boolean | undefined> {
    return this.runtimeSettings.matchOfferForLoggedOnly ? this.isLoggedIn() : of(true);
  }
}
